import { StyleSheet } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TouchArea } from '@/platform/TouchArea';
import { CalendarIcon } from './CalendarIcon';

/** `title` says what it adds. */
export function AddToCalendarButton({ title, onPress }: { title: string; onPress: () => void }) {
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
