/*
 * Sets a block's title in a row with its children, or the children alone when showBlockTitle is
 * false.
 */
import { StyleSheet, View } from 'react-native';
import { H4 } from '@/common/H4';
import { Layout } from '@/common/layout';

type BlockTitleProps = { title: string; showBlockTitle?: boolean; children?: React.ReactNode };

export function BlockTitle({ title, showBlockTitle = true, children }: BlockTitleProps) {
  return (
    <View style={styles.row}>
      {showBlockTitle && <H4 style={styles.title}>{title}</H4>}
      {children}
    </View>
  );
}

/**
 * The row takes no touches, and neither do its children, so they reach what lies behind. A long
 * title shrinks to leave the children room.
 */
const styles = StyleSheet.create({
  row: { ...Layout.rowRowSpaceBetween, minHeight: 24, pointerEvents: 'none' },
  title: { flexShrink: 1 },
});
