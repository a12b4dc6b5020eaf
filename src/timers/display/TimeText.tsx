import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Text } from '@/platform/text/Text';

type TimeTextProps = { text: string; width: number; largest: number; isBold?: boolean; color?: string };

// In parts of the font's size.
const DIGIT_WIDTH = 0.65;
const MARK_WIDTH = 0.28;

const widthOf = (letter: string) => (/\d/.test(letter) ? DIGIT_WIDTH : MARK_WIDTH);

/**
 * A time as large as its place allows. Each digit has a box of its own, because the font's digits differ in width and
 * the text would tremble.
 */
export function TimeText({ text, width, largest, isBold = false, color = COLORS.FOREGROUND }: TimeTextProps) {
  const letters = [...text];
  const fontSize = Math.min(largest, width / letters.reduce((sum, letter) => sum + widthOf(letter), 0));
  return (
    <View aria-hidden style={styles.row}>
      {letters.map((letter, index) => (
        <Text
          // biome-ignore lint/suspicious/noArrayIndexKey: a letter is its place
          key={index}
          allowFontScaling={false}
          style={[
            styles.letter,
            isBold && styles.bold,
            { width: widthOf(letter) * fontSize, fontSize, lineHeight: fontSize * 1.3, color },
          ]}
        >
          {letter}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  letter: { fontFamily: FontStyles.regularFont, textAlign: 'center' },
  bold: { fontFamily: FontStyles.boldFont },
});
