import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LiveText } from '@/common/kit/text/LiveText';
import { Paragraph } from '@/common/kit/text/Paragraph';

type LabeledFieldProps = { label: string; errorText?: string; children: React.ReactNode };

/** For a field that opens something to choose from. */
export const LabeledField = ({ label, errorText, children }: LabeledFieldProps) => (
  <View style={styles.field}>
    <Paragraph style={[styles.small, styles.label]}>{label}</Paragraph>
    {children}
    <LiveText text={errorText} style={[styles.small, styles.error]} />
  </View>
);

const styles = StyleSheet.create({
  field: { minHeight: 65, marginTop: PADDING_INCREMENT },
  small: { fontSize: 12 },
  // Pulls the field up to the label, so that its line is level with those of the text fields beside it.
  label: { marginBottom: -1.5 * PADDING_INCREMENT },
  error: { color: COLORS.RED },
});
