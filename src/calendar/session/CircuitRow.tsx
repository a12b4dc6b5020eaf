import { StyleSheet, View } from 'react-native';
import { CircleLabel } from '@/common/kit/pictures/CircleLabel';
import { H2 } from '@/common/kit/text/H2';
import { LinkedText } from '@/common/kit/text/LinkedText';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { RollupBlock } from './Blocks';
import { NotesBubble } from './NotesBubble';
import { RemoveButton } from './RemoveButton';
import { rollupRowStyles } from './rollupRowStyles';

type CircuitRowProps = {
  block: RollupBlock;
  blockLabel: string;
  canRemove: boolean;
  /** Called for taps on a text with links. Taps on other texts reach the button behind them, but links need their own. */
  onPressText?: () => void;
};

export function CircuitRow({ block, blockLabel, canRemove, onPressText }: CircuitRowProps) {
  const { completed, hasLeaderboard, instruction, notes, sessionId, title, workoutSetId } = block;
  return (
    <View style={[rollupRowStyles.row, rollupRowStyles.passThrough]}>
      <CircleLabel label={blockLabel} isCompleted={completed} />
      <View style={[rollupRowStyles.text, rollupRowStyles.passThrough]}>
        <View style={styles.still}>
          <H2 style={rollupRowStyles.title}>{title.trim()}</H2>
        </View>
        {instruction ? <LinkedText text={instruction.trim()} onPress={onPressText} /> : null}
        {!hasLeaderboard && (
          <View style={styles.still}>
            <Paragraph style={completed ? rollupRowStyles.done : rollupRowStyles.toDo}>
              {completed ? 'Completed' : 'For Completion'}
            </Paragraph>
          </View>
        )}
        <NotesBubble notes={notes} />
      </View>
      {canRemove && workoutSetId !== undefined && (
        <RemoveButton circuit={{ workoutSetId, title, sessionId }} />
      )}
    </View>
  );
}

// The card behind the words takes the taps on them. Texts themselves would keep them on Android.
const styles = StyleSheet.create({ still: { pointerEvents: 'none' } });
