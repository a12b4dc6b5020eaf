import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';

type DayFillerProps = { children: React.ReactNode; button?: React.ReactNode };

/** The calendar's dates, the streaks card, the button and the tabs: on a low screen they must fit as well. */
const HEIGHT_AROUND = 380;

/** Fills a day without training: a few words in its middle, and a button at its foot. */
export function DayFiller({ children, button }: DayFillerProps) {
  const { height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.column, { paddingBottom: bottom + 2 * PADDING_INCREMENT }]}>
      <View style={[styles.words, { minHeight: Math.min(height / 2 + 30, height - HEIGHT_AROUND) }]}>
        {children}
      </View>
      {button}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, justifyContent: 'space-between', alignItems: 'center' },
  words: { ...Layout.columnJustifyCenter, paddingHorizontal: 4 * PADDING_INCREMENT },
});
