/*
 * A small button that reads "Edit" or "Done" depending on a state its parent holds; it only
 * reports the press.
 */
import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TouchArea } from '@/platform/touch/TouchArea';

type EditButtonProps = {
  isEditing: boolean;
  onPress: (event: GestureResponderEvent) => void;
  /** What is edited, for screen readers. */
  subject?: string;
};

export function EditButton({ isEditing, onPress, subject = '' }: EditButtonProps) {
  // Also starts the spoken label: "Edit" with "Back Squat" gives "Edit Back Squat". Without a
  // subject, the trim drops the space left at the end.
  const text = isEditing ? 'Done' : 'Edit';
  return (
    <TouchArea reach={6} aria-label={`${text} ${subject}`.trim()} onPress={onPress} style={styles.button}>
      <Paragraph maxFontSizeMultiplier={1.3} style={styles.text}>
        {text}
      </Paragraph>
    </TouchArea>
  );
}

/**
 * The fixed width keeps the neighbours in place when the word changes.
 */
const styles = StyleSheet.create({
  button: {
    ...Layout.columnJustifyCenter,
    width: 60,
    minHeight: 32,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.LIGHT_GRAY,
  },
  text: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
});
