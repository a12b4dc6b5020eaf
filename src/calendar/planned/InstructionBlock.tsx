/*
 * Shows the instruction of a coach under a heading, laid out as a section of the set list with an
 * icon in place of the section's id.
 */
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Typography } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { WorkoutSetListSection } from './WorkoutSetListSection';

/**
 * Draws its heading even for an empty text; `ProgramWorkoutCard` leaves the block out in that
 * case.
 */
export function InstructionBlock({ instruction }: { instruction: string }) {
  return (
    <WorkoutSetListSection idValue={<Icon name="information-variant" size={20} color={COLORS.BLACK} />}>
      <H3 allowFontScaling>Coach Instructions</H3>
      <Paragraph style={[Typography.calendarContent, styles.text]}>{instruction}</Paragraph>
    </WorkoutSetListSection>
  );
}

/**
 * Comes after the shared style in the array, so its colour wins.
 */
const styles = StyleSheet.create({
  text: { maxWidth: 260, color: COLORS.FOREGROUND },
});
