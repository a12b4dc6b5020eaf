import { StyleSheet } from 'react-native';
import { FontStyles, QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { TextInput, type TextInputProps } from '@/platform/text/TextInput';

export function ParagraphInput({ style, ...props }: TextInputProps) {
  return (
    <TextInput placeholderTextColor={QUIET_TEXT_COLOR} {...props} style={[ParagraphStyle.text, style]} />
  );
}

/** A field's size and colour are its caller's. */
export const ParagraphStyle = StyleSheet.create({
  // A browser's field is otherwise never narrower than some twenty letters.
  text: { fontFamily: FontStyles.regularFont, minWidth: 0 },
});
