/*
 * Shows a circuit as one row: a round label that reflects completion, then title, instruction,
 * status and notes. The status line is left out for a block with a leaderboard.
 */
import { View } from 'react-native';
import { H2 } from '@/common/H2';
import { Paragraph } from '@/common/Paragraph';
import { CircleLabel } from '@/programming/CircleLabel';
import type { RollupBlock } from './Blocks';
import { ExerciseNotes } from './ExerciseNotes';
import { LinkedText } from './LinkedText';
import { rollupRowStyles } from './rollupRowStyles';

type CircuitProps = { block: RollupBlock; blockLabel: string; isReadOnly?: boolean };

export function Circuit({ block, blockLabel }: CircuitProps) {
  const { completed, hasLeaderboard, instruction, notes, title } = block;
  // The text column lets touches through itself but leaves them to its children, so LinkedText can
  // still receive them. Title and status opt out one by one, and a press on them goes to what lies
  // behind.
  return (
    <View style={rollupRowStyles.row}>
      <CircleLabel label={blockLabel} isCompleted={completed} />
      <View style={[rollupRowStyles.text, { pointerEvents: 'box-none' }]}>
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
    </View>
  );
}
