/*
 * Shows the four headings, a plain paragraph, paragraphs in five typographic styles, and a ticker
 * text.
 */
import { formatNumberToLocaleText } from '@/common/text';
import { H1Styles, Typography } from '../../src/common/kit/look/typography';
import { H1 } from '../../src/common/kit/text/H1';
import { H2 } from '../../src/common/kit/text/H2';
import { H3 } from '../../src/common/kit/text/H3';
import { H4 } from '../../src/common/kit/text/H4';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { TickerText } from '../../src/common/kit/text/TickerText';
import { Section } from './Section';

export function TextSection() {
  // The samples mix capitals, small letters, a hyphen and a list letter, so that whatever a
  // heading does to its text can be seen. A test finds the paragraph by "Five sets of three" to
  // check the font size. The ticker gets a bare number and the function that formats it, and
  // borrows the style of the largest heading.
  return (
    <Section title="Text">
      <H1>Week 12</H1>
      <H2>left-handed row</H2>
      <H3>a. bench press</H3>
      <H4>rest day</H4>
      <Paragraph>Five sets of three at 85 %, then one set to failure. Rest two minutes in between.</Paragraph>
      <Paragraph style={Typography.sectionHeader}>Section header</Paragraph>
      <Paragraph style={Typography.navigationBarTitle}>Navigation</Paragraph>
      <Paragraph style={Typography.calendarPrimaryHeader}>Primary header</Paragraph>
      <Paragraph style={Typography.calendarSecondaryHeader}>Secondary header</Paragraph>
      <Paragraph style={Typography.borderlessButton}>Borderless button</Paragraph>
      <TickerText value={12480} formatter={formatNumberToLocaleText} style={H1Styles.text} testID="ticker" />
    </Section>
  );
}
