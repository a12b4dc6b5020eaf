/*
 * Shows a published or unpublished state as a bullet with a word beside it.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { GREEN_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';

export function PublishedStatus({ status }: { status: boolean }) {
  // Bullet and word share the colour, and the word differs as well, so that the state can be read
  // without telling green from red.
  const color = status ? GREEN_TEXT_COLOR : COLORS.RED;
  return (
    <View style={Layout.rowRowJustifiedLeft}>
      <View style={[styles.bullet, { backgroundColor: color }]} />
      <Paragraph style={[styles.text, { color }]}>{status ? 'Published' : 'Unpublished'}</Paragraph>
    </View>
  );
}

/**
 * A radius of 4, half of the width, makes the bullet round.
 */
const styles = StyleSheet.create({
  bullet: { width: 8, height: 8, borderRadius: 4, marginRight: 6 },
  text: { fontSize: 14, fontWeight: '700' },
});
