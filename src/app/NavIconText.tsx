/*
 * Prints a tab's label at size 10, which the system's font setting can enlarge to 13 at most, in
 * bold while focused.
 */
import { StyleSheet } from 'react-native';
import { Paragraph } from '@/common/Paragraph';
import { COLORS } from '@/common/theme';
import { Typography } from '@/common/typography';

export function NavIconText({ text, focused }: { text: string; focused: boolean }) {
  return (
    <Paragraph maxFontSizeMultiplier={1.3} style={[styles.label, focused && Typography.bold700]}>
      {text}
    </Paragraph>
  );
}

const styles = StyleSheet.create({ label: { fontSize: 10, color: COLORS.BLACK, margin: 2 } });
