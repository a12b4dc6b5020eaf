/*
 * Renders the heading row of a two-step invitation, with the title at one end and the current step
 * at the other; it keeps no state of its own.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';

export const StepTitle = ({ step }: { step: 1 | 2 }) => (
  <View style={styles.row}>
    <H2>Invite Athletes</H2>
    <Paragraph style={styles.step}>{`Step ${step} of 2`}</Paragraph>
  </View>
);

const styles = StyleSheet.create({
  row: { ...Layout.rowRowSpaceBetween, flexWrap: 'wrap', paddingVertical: 24 },
  step: { fontSize: 14 },
});
