import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

type LabeledFieldProps = { label: string; errorText?: string; children: React.ReactNode };

/** For a field that opens something to choose from. */
export const LabeledField = ({ label, errorText, children }: LabeledFieldProps) => (
  <View style={styles.field}>
    <Paragraph style={styles.small}>{label}</Paragraph>
    {children}
    <View aria-live="polite">
      {errorText && <Paragraph style={[styles.small, styles.error]}>{errorText}</Paragraph>}
    </View>
  </View>
);

const styles = StyleSheet.create({
  field: { minHeight: 65, marginTop: PADDING_INCREMENT },
  small: { fontSize: 12 },
  error: { color: COLORS.RED },
});
