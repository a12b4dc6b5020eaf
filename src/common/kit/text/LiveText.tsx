import { type StyleProp, type TextStyle, View } from 'react-native';
import { useSayShown } from '@/platform/text/say';
import { Paragraph } from './Paragraph';

type LiveTextProps = { id?: string; text?: string | false | null; style?: StyleProp<TextStyle> };

/** A line that comes when something has happened, such as what is wrong with a field: a screen reader says it then. */
export function LiveText({ id, text, style }: LiveTextProps) {
  useSayShown(text);
  // In a browser, screen readers tell of changes in an element that was there before: so it stays, also without a text.
  return (
    <View id={id} role="status">
      {text ? <Paragraph style={style}>{text}</Paragraph> : null}
    </View>
  );
}
