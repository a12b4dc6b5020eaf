/*
 * Draws a block as a single row: its letter, title, instruction, state and notes, with a button to
 * remove it where that is possible. The containers and plain texts let taps pass to whatever lies
 * behind the row.
 */
import { use } from 'react';
import { View } from 'react-native';
import { CircleLabel } from '@/common/kit/pictures/CircleLabel';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { AthleteCalendarContext } from './AthleteCalendarContext';
import type { RollupBlock } from './Blocks';
import { ExerciseNotes } from './ExerciseNotes';
import { LinkedText } from './LinkedText';
import { RemoveCircuitButton } from './RemoveCircuitButton';
import { rollupRowStyles } from './rollupRowStyles';

type CircuitProps = { block: RollupBlock; blockLabel: string; isReadOnly?: boolean };

export function Circuit({ block, blockLabel, isReadOnly = false }: CircuitProps) {
  const isAthleteCalendar = use(AthleteCalendarContext);
  const { completed, hasLeaderboard, instruction, notes, sessionId, title, workoutSetId } = block;
  // The state line gives way when the block has a leaderboard, as its score is drawn elsewhere.
  // The remove button needs three things: the user's own calendar, a row that isn't read-only, and
  // a workoutSetId. That id is compared with undefined, so an id of 0 would still count as
  // present.
  return (
    <View style={[rollupRowStyles.row, rollupRowStyles.passThrough]}>
      <CircleLabel label={blockLabel} isCompleted={completed} />
      <View style={[rollupRowStyles.text, rollupRowStyles.passThrough]}>
        <H2 style={[rollupRowStyles.title, { pointerEvents: 'none' }]}>{title.trim()}</H2>
        {instruction ? <LinkedText text={instruction.trim()} /> : null}
        {!hasLeaderboard && (
          <Paragraph
            style={[completed ? rollupRowStyles.done : rollupRowStyles.toDo, { pointerEvents: 'none' }]}
          >
            {completed ? 'Completed' : 'For Completion'}
          </Paragraph>
        )}
        <ExerciseNotes notes={notes} />
      </View>
      {isAthleteCalendar && !isReadOnly && workoutSetId !== undefined && (
        <RemoveCircuitButton workoutSetId={workoutSetId} circuitTitle={title.trim()} sessionId={sessionId} />
      )}
    </View>
  );
}
