/*
 * Chooses between an offline bar, a maintenance bar and none, and draws the chosen one across the
 * full width. Only the maintenance bar can be tapped, which opens its explanation.
 */
import { use } from 'react';
import { type ColorValue, Pressable, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { OnlineContext } from '@/common/OnlineContext';
import { showMaintenanceAlert } from '@/common/showMaintenanceAlert';
import { useRequestState } from '@/core/device/useRequestState';

/** Tells that the device is offline or the server in maintenance, and that logging goes on. */
export function StatusBar() {
  const { online } = use(OnlineContext);
  // Selects the one flag this component needs from the request state.
  const maintenance = useRequestState(({ maintenanceMode }) => maintenanceMode);

  // Checked before maintenance, so a device that is offline shows only the offline text, even if
  // the flag is still set.
  if (!online) {
    return (
      <StatusBarAlert
        text="Offline Mode: Logging data saved locally."
        backgroundColor={COLORS.ALWAYS_BLACK}
      />
    );
  }
  if (!maintenance) return null;
  return (
    <StatusBarAlert
      text="Under Maintenance: What does this mean?"
      backgroundColor={COLORS.BLUE}
      onPress={showMaintenanceAlert}
    />
  );
}

type StatusBarAlertProps = { text: string; backgroundColor: ColorValue; onPress?: () => void };

/** A bar across the top that also fills the area behind the system's status bar. */
function StatusBarAlert({ text, backgroundColor, onPress }: StatusBarAlertProps) {
  const { top } = useSafeAreaInsets();
  // Having onPress decides both the role and whether the bar reacts: without it, the bar is a mere
  // status. With an inset of 47, the colour starts at the very top and the text below 47.
  return (
    <Pressable
      role={onPress ? 'button' : 'status'}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.bar, { backgroundColor, paddingTop: top }, pressed && styles.pressed]}
    >
      <Paragraph style={styles.text}>{text}</Paragraph>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: { width: '100%', alignItems: 'center', zIndex: 100 },
  pressed: { opacity: 0.8 },
  text: { textAlign: 'center', color: COLORS.ALWAYS_WHITE },
});
