/*
 * Shows how far the onboarding has come as plain text, such as "Step 2 of 3" for `step` 2 and
 * `total` 3.
 */
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

/**
 * The caption does not grow with the font size set in the system.
 */
export const FractionCompleteBar = ({ step, total }: { step: number; total: number }) => (
  <Paragraph allowFontScaling={false} style={styles.caption}>{`Step ${step} of ${total}`}</Paragraph>
);

const styles = StyleSheet.create({
  caption: {
    alignSelf: 'flex-start',
    marginBottom: 24,
    fontSize: 12,
    fontWeight: 'bold',
    color: COLORS.ACTION_ACTIVE,
  },
});
