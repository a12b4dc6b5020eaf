import { StyleSheet } from 'react-native';
import { TextInput, type TextInputProps } from '@/platform/TextInput';
import { FontStyles } from './typography';

export function ParagraphInput({ style, ...props }: TextInputProps) {
  return <TextInput {...props} style={[ParagraphStyle.text, style]} />;
}

/** The font alone: a field's size and colour are its caller's. */
export const ParagraphStyle = StyleSheet.create({
  text: { fontFamily: FontStyles.regularFont },
});
