/*
 * Wraps content that may be only a sample: given a label, it dims the content, makes it inert and
 * lays the label over the middle. Without a label the content passes through with no wrapper.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { raisedCard } from '@/common/kit/look/raisedCard';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { InertView } from '@/platform/windows/InertView';

type ObfuscatedComponentProps = {
  /** What to do to see one's own; without it the content shows as it is. */
  obfuscationLabel?: string;
  children: React.ReactNode;
};

/** Dims a sample of what there will be to see. */
export function ObfuscatedComponent({ obfuscationLabel, children }: ObfuscatedComponentProps) {
  // The two cases have different trees, so content that keeps state is mounted anew when a label
  // appears or goes away.
  if (!obfuscationLabel) return children;
  return (
    <View>
      <InertView isInert style={styles.dimmed}>
        {children}
      </InertView>
      <View style={styles.overlay}>
        <View style={[raisedCard, styles.label]}>
          <Paragraph maxFontSizeMultiplier={1.5} style={styles.text}>
            {obfuscationLabel}
          </Paragraph>
        </View>
      </View>
    </View>
  );
}

/**
 * The overlay is a sibling of the dimmed view, not a child, so the label keeps its full opacity.
 * It fills the parent, whose size comes from the content.
 */
const styles = StyleSheet.create({
  dimmed: { opacity: 0.3 },
  overlay: { ...StyleSheet.absoluteFill, justifyContent: 'center', alignItems: 'center' },
  label: {
    width: '60%',
    padding: 2 * PADDING_INCREMENT,
    backgroundColor: currentTheme === 'dark' ? COLORS.CARD_BACKGROUND : COLORS.PALE_BACKGROUND_BLUE,
  },
  text: { fontFamily: FontStyles.boldFont, fontSize: 18, textAlign: 'center', color: COLORS.BLUE },
});
