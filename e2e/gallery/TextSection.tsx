import { H1 } from '@/common/H1';
import { H2 } from '@/common/H2';
import { H3 } from '@/common/H3';
import { H4 } from '@/common/H4';
import { Paragraph } from '@/common/Paragraph';
import { TickerText } from '@/common/TickerText';
import { formatNumberToLocaleText } from '@/common/text';
import { H1Styles, Typography } from '@/common/typography';
import { Section } from './Section';

export function TextSection() {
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
