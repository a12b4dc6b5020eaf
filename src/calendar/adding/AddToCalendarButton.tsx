/*
 * Draws a small "Add" button with a calendar icon beside the word. The visible text is the same
 * for whatever is added, so the title goes into the label for screen readers.
 */
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TouchArea } from '@/platform/touch/TouchArea';

/** `title` says what it adds. */
export function AddToCalendarButton({ title, onPress }: { title: string; onPress: () => void }) {
  // A title of "Leg Day" is read out as "Add Leg Day to calendar", which tells several such
  // buttons on one screen apart.
  return (
    <TouchArea
      reach={4}
      aria-label={`Add ${title} to calendar`}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <CalendarIcon fillColor={COLORS.BLUE} height={24} />
      <Paragraph style={styles.label}>Add</Paragraph>
    </TouchArea>
  );
}

/**
 * Square like its view box: `height` sets the width too. Hidden from screen readers, as the button
 * has its own label.
 */
function CalendarIcon({ fillColor, height }: { fillColor: string; height: number }) {
  return (
    <Svg aria-hidden width={height} height={height} viewBox="0 0 24 24" fill={fillColor}>
      <Path d="M7 2h2v2h6V2h2v2h2a2 2 0 0 1 2 2v13a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2h2V2ZM5 9.5V19h14V9.5H5Zm7.5 3.500h5v5h-5v-5Z" />
    </Svg>
  );
}

const styles = StyleSheet.create({
  button: {
    ...Layout.rowJustifiedCentered,
    padding: PADDING_INCREMENT,
    borderRadius: 8,
    backgroundColor: COLORS.BLUE_70_PERCENT,
  },
  pressed: { opacity: 0.6 },
  label: { marginLeft: 4, fontWeight: 'bold', color: COLORS.BLUE },
});
