/*
 * Draws a tab's label, in bold while its tab is open.
 */
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Typography } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';

/**
 * With 1.3 as the largest font scale, the size of 10 grows to 13 at most, which keeps the label
 * within the bar.
 */
export function NavIconText({ text, focused }: { text: string; focused: boolean }) {
  return (
    <Paragraph maxFontSizeMultiplier={1.3} style={[styles.label, focused && Typography.bold700]}>
      {text}
    </Paragraph>
  );
}

const styles = StyleSheet.create({ label: { fontSize: 10, color: COLORS.BLACK, margin: 2 } });
