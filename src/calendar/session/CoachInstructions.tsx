/*
 * Shows the coach's instructions above the blocks as one large button, laid out with the same row
 * styles as they are. The text is shown whole, and a tap anywhere on the row calls the handler
 * passed in.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { LocalizedStrings } from '@/calendar/calendarStrings';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { rollupRowStyles } from './rollupRowStyles';

type CoachInstructionsProps = { instructions?: string; launchCoachInstructionsBlock: () => void };

export function CoachInstructions({ instructions, launchCoachInstructionsBlock }: CoachInstructionsProps) {
  // Covers an empty text as well as a missing one, so no heading is left standing over nothing.
  if (!instructions) return null;
  return (
    <Pressable
      role="button"
      onPress={launchCoachInstructionsBlock}
      style={({ pressed }) => [rollupRowStyles.row, pressed && styles.pressed]}
    >
      <View style={styles.icon}>
        <Icon name="information-variant" size={20} color={COLORS.FOREGROUND} />
      </View>
      <View style={rollupRowStyles.text}>
        <H3>{LocalizedStrings.CoachInstructions}</H3>
        <Paragraph style={styles.instructions}>{instructions}</Paragraph>
      </View>
    </Pressable>
  );
}

/**
 * The icon itself is 20 wide. The box of 32 around it centres it and lines the text up with the
 * rows below.
 */
const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  // As wide as the letters below it.
  icon: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  instructions: { fontSize: 14, marginBottom: PADDING_INCREMENT },
});
