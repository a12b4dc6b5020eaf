/*
 * Draws one block of a session: an optional title line, then either the text of a circuit or a
 * list of exercises. The button that opens the block lies beneath this content and fills the same
 * area, so taps the rows don't take fall through to it.
 */
import { use } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { AthleteCalendarContext } from './AthleteCalendarContext';
import type { RollupBlock } from './Blocks';
import { BlockTitle } from './BlockTitle';
import { Circuit } from './Circuit';
import { Exercises } from './Exercises';
import { Leaderboard } from './Leaderboard';

type BlockProps = {
  block: RollupBlock;
  index: number;
  /**
   * Its absence also makes the block read-only.
   */
  launchBlock?: () => void;
  hasWorkoutSetExercises?: boolean;
};

export function Block({ block, index, launchBlock, hasWorkoutSetExercises }: BlockProps) {
  const isAthleteCalendar = use(AthleteCalendarContext);
  // Counts on from the code of A, so index 0 gives A and index 2 gives C.
  const blockLabel = String.fromCharCode('A'.charCodeAt(0) + index);
  // A block without exercises counts as text even if it isn't marked so, since there would be no
  // rows to draw.
  const isPlainText = block.isPlainText || block.exercises.length === 0;
  // Circuit draws the title itself, so a line above it would show it twice.
  const showBlockTitle = !block.isAdded && !isAthleteCalendar && !isPlainText;
  const isReadOnly = !launchBlock;
  return (
    <View>
      {launchBlock && (
        // Behind the rows, not around them: they hold buttons and links of their own.
        <Pressable
          role="button"
          aria-label={`Log block ${blockLabel}, ${block.title}`}
          onPress={launchBlock}
          style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
        />
      )}
      <View style={styles.rows}>
        {(showBlockTitle || block.hasLeaderboard) && (
          <BlockTitle title={block.title} showBlockTitle={showBlockTitle}>
            {block.hasLeaderboard && <Leaderboard block={block} />}
          </BlockTitle>
        )}
        <View style={styles.spacer} />
        {isPlainText ? (
          <Circuit block={block} blockLabel={blockLabel} isReadOnly={isReadOnly} />
        ) : (
          <Exercises
            block={block}
            blockLabel={blockLabel}
            isReadOnly={isReadOnly}
            hasWorkoutSetExercises={hasWorkoutSetExercises}
          />
        )}
      </View>
    </View>
  );
}

/**
 * With box-none the container takes no taps itself while its children still can.
 */
const styles = StyleSheet.create({
  rows: { pointerEvents: 'box-none' },
  spacer: { height: PADDING_INCREMENT },
  pressed: { backgroundColor: COLORS.BACKGROUND_GRAY, borderRadius: 8 },
});
