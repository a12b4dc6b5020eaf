/*
 * Lists the feature flags of the Redux store, each with a switch. The component has no copy of the
 * flags: a switch dispatches `FEATURE_SET` with the opposite value, and the new state comes back
 * through the selector and moves the switch. Nothing here writes to the server or to storage.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Switch } from '@/common/kit/buttons/Switch';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { capitalizeEachWord } from '@/common/text';
import { ACTIONS } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';

/** Turns features on and off on this device, until the server is asked again. */
export function FeaturesAdmin() {
  const dispatch = useAppDispatch();
  // The rows come from whatever keys this object has, so a new flag needs no change here, and an
  // empty object leaves just the explanation.
  const features = useAppSelector((state) => state.features);
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <Paragraph>
        Here you can toggle feature flag values. This will only remain in effect while the app is in the
        foreground. Exiting or backgrounding the app will cause feature flags to be refreshed from the API.
      </Paragraph>
      {Object.entries(features).map(([feature, value]) => {
        // Makes a readable label: "new_calendar" loses its underscores, then each word gets a
        // capital. The label is for display and `aria-label` only; the dispatch and the key use
        // the raw `feature`.
        const name = capitalizeEachWord(feature.replaceAll('_', ' '));
        return (
          <View key={feature} style={styles.row}>
            <Paragraph style={styles.name}>{name}</Paragraph>
            <Switch
              aria-label={name}
              value={Boolean(value)}
              onValueChange={() => void dispatch({ type: ACTIONS.FEATURE_SET, feature, value: !value })}
            />
          </View>
        );
      })}
    </ScrollView>
  );
}

/**
 * The name may shrink, so a long one gives way to the switch instead of pushing it out of the row.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { padding: 2 * PADDING_INCREMENT },
  row: { ...Layout.rowRowSpaceBetween, minHeight: 48, gap: PADDING_INCREMENT },
  name: { flexShrink: 1, fontSize: 14 },
});
