/*
 * Draws the line above a block's rows, with the title at the left and any children after it. The
 * line takes no taps, so they reach what lies behind it.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { H4 } from '@/common/kit/text/H4';

type BlockTitleProps = { title: string; showBlockTitle?: boolean; children?: React.ReactNode };

export function BlockTitle({ title, showBlockTitle = true, children }: BlockTitleProps) {
  return (
    <View style={styles.row}>
      {showBlockTitle && <H4 style={styles.title}>{title}</H4>}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...Layout.rowRowSpaceBetween, minHeight: 24, pointerEvents: 'none' },
  title: { flexShrink: 1 },
});
