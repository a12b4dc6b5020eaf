/*
 * Frames a part of the gallery: a title, the children beneath it, and a line that parts it from
 * the next.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '../../src/common/kit/look/layout';
import { COLORS } from '../../src/common/kit/look/theme';
import { Typography } from '../../src/common/kit/look/typography';
import { Paragraph } from '../../src/common/kit/text/Paragraph';

/** One component of the kit, or a few that belong together. */
export function Section({ title, children }: { title: string; children: React.ReactNode }) {
  // The title is also the accessible name of the region and the id by which tests find it, so
  // renaming a section breaks its tests.
  return (
    <View role="region" aria-label={title} testID={title} style={styles.section}>
      <Paragraph style={styles.title}>{title}</Paragraph>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: {
    padding: 2 * PADDING_INCREMENT,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.WHITE,
  },
  title: { ...Typography.overline, marginBottom: PADDING_INCREMENT },
});
