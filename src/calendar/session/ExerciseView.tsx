/*
 * Draws one exercise row of a session: a circled label, the texts beside it, and the caller's
 * children after them. It holds no state and has no press handler of its own, so whoever renders
 * it brings both. One status line shows either the work to do or the work done, picked by the
 * flags.
 */
import { View } from 'react-native';
import { CircleLabel } from '@/common/kit/pictures/CircleLabel';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { ExerciseNotes } from './ExerciseNotes';
import { rollupRowStyles } from './rollupRowStyles';

type ExerciseViewProps = {
  exerciseLabel: string;
  title: string;
  prescription: string;
  isForCompletion: boolean;
  isStarted?: boolean;
  isCompleted?: boolean;
  isModified?: boolean;
  /** What the athlete put another exercise in place of. */
  swappedExerciseTitle?: string;
  hasModifiedPrescription?: boolean;
  /**
   * Fills the status line once isStarted is true, unless isForCompletion; if left out, that line
   * is empty.
   */
  completedPrescription?: string;
  notes?: string | null;
  /** Beside the text, at the right edge. */
  children?: React.ReactNode;
};

export function ExerciseView({
  exerciseLabel,
  title,
  prescription,
  isForCompletion,
  isStarted = false,
  isCompleted = false,
  isModified = false,
  swappedExerciseTitle,
  hasModifiedPrescription = false,
  completedPrescription = '',
  notes = null,
  children,
}: ExerciseViewProps) {
  const toDo = isForCompletion ? 'For Completion' : prescription;
  const done = isForCompletion ? 'Completed' : completedPrescription;
  // Work for completion is done only at isCompleted, but a prescription gives way at isStarted.
  // With "3 x 10" prescribed and "2 x 10" completed, the line reads "3 x 10" before the start and
  // "2 x 10" after it.
  const isDone = isForCompletion ? isCompleted : isStarted;
  return (
    <View style={[rollupRowStyles.row, rollupRowStyles.passThrough]}>
      <CircleLabel label={exerciseLabel} isCompleted={isStarted} isModified={isModified} />
      <View style={rollupRowStyles.text}>
        {swappedExerciseTitle ? (
          <Paragraph style={rollupRowStyles.replaced}>{swappedExerciseTitle}</Paragraph>
        ) : null}
        <H2 style={rollupRowStyles.title}>{title.trim()}</H2>
        {hasModifiedPrescription && <Paragraph style={rollupRowStyles.replaced}>{prescription}</Paragraph>}
        <Paragraph style={isDone ? rollupRowStyles.done : rollupRowStyles.toDo}>
          {isDone ? done : toDo}
        </Paragraph>
        <ExerciseNotes notes={notes} />
      </View>
      {children}
    </View>
  );
}
