/*
 * Offers two buttons that tell how a block is scored and open the same picker. Both read the block
 * from the store by its id, so a choice that the picker writes there comes back as new text on the
 * button. Whether the picker is open is each button's own state.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { LEADERBOARD_TYPES, leaderboardEnumToText } from '@/common/parameterTypes';
import { useAppSelector } from '@/core/hooks';
import type { WorkoutSetRecord } from '@/planning/template';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useBlockLetter } from '@/programming/editor/editSessionItems';
import { SelectLeaderboardTypeModal } from './SelectLeaderboardTypeModal';

/** "For Time", or "For Completion" where nothing is measured. */
export const scoreText = ({ isLeaderboard, leaderboardType }: WorkoutSetRecord) =>
  `For ${(isLeaderboard && leaderboardEnumToText(leaderboardType)) || 'Completion'}`;

/** Beside the title of a block of exercises. */
export function LeaderboardToggleButton({ workoutSetId }: { workoutSetId: number }) {
  const block = useAppSelector(({ template }) => template.workoutSetLookup[workoutSetId]);
  const letter = useBlockLetter(workoutSetId);
  const [isPickerDisplayed, setIsDisplayed] = useState(false);
  // The block may be gone from the store. The hooks stand above this return because their number
  // must not change from one drawing to the next.
  if (!block) return null;
  // The flag alone is not enough: with a type that has no entry in the table, the button still
  // reads "Add Leaderboard".
  const hasBoard = block.isLeaderboard && block.leaderboardType in LEADERBOARD_TYPES;
  const text = hasBoard ? scoreText(block) : 'Add Leaderboard';
  return (
    <>
      <TouchArea
        aria-label={`${text}, block ${letter}`}
        onPress={() => setIsDisplayed(true)}
        style={styles.toggle}
      >
        <TrophyIcon fillColor={COLORS.BLUE} height={16} />
        <Paragraph style={styles.text}>{text}</Paragraph>
      </TouchArea>
      {isPickerDisplayed && <SelectLeaderboardTypeModal block={block} close={() => setIsDisplayed(false)} />}
    </>
  );
}

/** Below the content of a circuit. */
export function EditLeaderboardButton({ workoutSetId }: { workoutSetId: number }) {
  const block = useAppSelector(({ template }) => template.workoutSetLookup[workoutSetId]);
  const [isPickerDisplayed, setIsDisplayed] = useState(false);
  // A block that is not plain text gets this button only once it has a leaderboard. A plain-text
  // block has it from the start: without a leaderboard it reads "For Completion" and has no
  // trophy.
  if (!block || !(block.isLeaderboard || block.isPlainText)) return null;
  return (
    <>
      <TouchArea onPress={() => setIsDisplayed(true)} style={[styles.toggle, styles.button]}>
        {block.isLeaderboard && <TrophyIcon fillColor={COLORS.BLUE} height={20} />}
        <Paragraph style={styles.text}>{scoreText(block)}</Paragraph>
      </TouchArea>
      {isPickerDisplayed && <SelectLeaderboardTypeModal block={block} close={() => setIsDisplayed(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  toggle: { ...Layout.rowRowJustifiedLeft, gap: 6, minHeight: 32 },
  text: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
  button: {
    alignSelf: 'flex-start',
    marginTop: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.LIGHT_GRAY,
  },
});
