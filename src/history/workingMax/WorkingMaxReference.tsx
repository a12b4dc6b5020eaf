/*
 * Renders one centred sentence with another exercise's title in bold. The title is trimmed so that
 * no gap opens before the full stop.
 */
import { StyleSheet } from 'react-native';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** Whose working max an exercise goes by. */
export const WorkingMaxReference = ({ title }: { title: string }) => (
  <Paragraph style={styles.text}>
    This exercise uses the working max for <Paragraph style={styles.title}>{title.trim()}</Paragraph>. You can
    edit this here.
  </Paragraph>
);

const styles = StyleSheet.create({
  text: { lineHeight: 22, textAlign: 'center' },
  title: { fontWeight: 'bold' },
});
