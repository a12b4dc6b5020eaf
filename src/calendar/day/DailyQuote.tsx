/*
 * Draws the quote that belongs to a day of the month, with its person in bold below. The large
 * form changes both the drawing and the text size.
 */
import { StyleSheet } from 'react-native';
import { Quote } from '@/common/kit/art/Quote';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { restDayQuotes } from './restDayQuotes';

type DailyQuoteProps = {
  /** Of the month. */
  day: number;
  isLarge?: boolean;
};

export function DailyQuote({ day, isLarge = false }: DailyQuoteProps) {
  // Taken apart at once, so `day` must have an entry: a date such as 2024-03-11 asks for key 11.
  const { quote, person } = restDayQuotes[day];
  const size = { fontSize: isLarge ? 14 : 12 };
  return (
    <>
      {isLarge ? <Quote height={60} width={60} /> : <Quote height={40} width={52} />}
      <Paragraph maxFontSizeMultiplier={2} style={[styles.quote, size]}>
        {quote}
      </Paragraph>
      <Paragraph maxFontSizeMultiplier={2} style={[styles.person, size]}>
        {person}
      </Paragraph>
    </>
  );
}

const styles = StyleSheet.create({
  quote: { textAlign: 'center', marginTop: PADDING_INCREMENT },
  person: { textAlign: 'center', marginTop: PADDING_INCREMENT, fontWeight: 'bold' },
});
