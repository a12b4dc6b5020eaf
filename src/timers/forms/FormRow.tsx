/*
 * Lays out one row of a form as words, field and words. Both outer columns have the same flex and
 * share the spare width equally, which keeps the field in the middle and lets the fields of
 * stacked rows line up.
 */
import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';

type FormRowProps = {
  /** Before the field. */
  lead?: string;
  label?: string;
  children: React.ReactNode;
  /** After the label. */
  info?: React.ReactNode;
};

/** A field between its words; the fields of a form stand under each other. */
export function FormRow({ lead, label, children, info }: FormRowProps) {
  // The leading paragraph is rendered even without a `lead`. If it were left out, the right column
  // would take all the spare width and the field would move to the left edge.
  return (
    <View style={styles.row}>
      <Paragraph maxFontSizeMultiplier={1.3} numberOfLines={1} style={[styles.words, styles.lead]}>
        {lead}
      </Paragraph>
      {children}
      <View style={[Layout.rowRowJustifiedLeft, styles.words]}>
        <Paragraph maxFontSizeMultiplier={1.3} style={styles.label}>
          {label}
        </Paragraph>
        {info}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1, paddingHorizontal: PADDING_INCREMENT / 2 },
  lead: { textAlign: 'right', fontWeight: '500' },
  label: { marginRight: PADDING_INCREMENT, fontWeight: '500' },
});
