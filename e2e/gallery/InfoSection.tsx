/*
 * Draws three info buttons beside a label: one with a short text, one as an alert with that text
 * fifteen times over, and one with an empty title, which has only its body to show.
 */
import { View } from 'react-native';
import { InfoButton } from '../../src/common/kit/buttons/InfoButton';
import { Layout, PADDING_INCREMENT } from '../../src/common/kit/look/layout';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { Section } from './Section';

/**
 * The space at the end keeps the sentences apart when the text is repeated.
 */
const explanation = 'The most weight that you can lift once today. Prescriptions in percent start from it. ';

export function InfoSection() {
  return (
    <Section title="Info">
      <View style={{ ...Layout.rowRowJustifiedLeft, gap: 4 * PADDING_INCREMENT }}>
        <Paragraph>Working max</Paragraph>
        <InfoButton title="working max" body={explanation} />
        <InfoButton title="confidence" body={explanation.repeat(15)} isAlert />
        <InfoButton title="" body="Only sets up to 15 reps count." />
      </View>
    </Section>
  );
}
