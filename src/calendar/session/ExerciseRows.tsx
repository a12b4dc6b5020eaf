/*
 * Draws the exercises of a block, a row for each id. The ids belong either to a session or to a
 * coach's plan, and the flag hasWorkoutSetExercises says which, so it must match the block: the
 * two kinds are looked up in different places. Both kinds of row end in ExerciseRow, which knows
 * nothing of the store and works out what to show from its props.
 */
import { View } from 'react-native';
import { isDeepEqual } from '@/common/equality';
import { CircleLabel } from '@/common/kit/pictures/CircleLabel';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { countSets, getPlan } from '@/common/prescription';
import { useAppSelector } from '@/core/hooks';
import type { WorkoutSetExerciseRecord } from '@/planning/template';
import { useExercise } from '@/training/useExercise';
import type { RollupBlock } from './Blocks';
import { describeExercise } from './describeExercise';
import { NotesBubble } from './NotesBubble';
import { RemoveButton } from './RemoveButton';
import { rollupRowStyles } from './rollupRowStyles';

type ExerciseRowsProps = {
  block: RollupBlock;
  blockLabel: string;
  isReadOnly: boolean;
  hasWorkoutSetExercises: boolean;
  hasPrescriptions: boolean;
  isAthleteCalendar: boolean;
};

export function ExerciseRows({
  block: { exercises },
  blockLabel,
  isReadOnly,
  hasWorkoutSetExercises,
  hasPrescriptions,
  isAthleteCalendar,
}: ExerciseRowsProps) {
  return exercises.map((id, index) => {
    // A lone exercise takes the letter of its block, as in B. Two of them become B1 and B2.
    const label = exercises.length === 1 ? blockLabel : `${blockLabel}${index + 1}`;
    // The choice lies between two components, not within one, because each calls its own hooks.
    return hasWorkoutSetExercises ? (
      <PlannedExerciseRow key={id} exerciseId={id} exerciseLabel={label} hasPrescription={hasPrescriptions} />
    ) : (
      <SessionExerciseRow
        key={id}
        exerciseId={id}
        exerciseLabel={label}
        isReadOnly={isReadOnly}
        isAthleteCalendar={isAthleteCalendar}
      />
    );
  });
}

type SessionExerciseRowProps = {
  exerciseId: number;
  exerciseLabel: string;
  isReadOnly: boolean;
  isAthleteCalendar: boolean;
};

function SessionExerciseRow({
  exerciseId,
  exerciseLabel,
  isReadOnly,
  isAthleteCalendar,
}: SessionExerciseRowProps) {
  const exercise = useExercise(exerciseId);
  // Returns after the hook, never before it, since hooks must run in the same order on every
  // render.
  if (!exercise) return null;
  // The fields left after canEdit is taken out go to ExerciseRow as they are, so their names must
  // match its props.
  const { canEdit, ...look } = describeExercise(exercise, isAthleteCalendar);
  return (
    <ExerciseRow exerciseLabel={exerciseLabel} title={exercise.title} notes={exercise.notes} {...look}>
      {canEdit && !isReadOnly && <RemoveButton exercise={exercise} />}
    </ExerciseRow>
  );
}

type PlannedExerciseRowProps = { exerciseId: number; exerciseLabel: string; hasPrescription: boolean };

/**
 * Undefined when the store holds no such exercise. The deep comparison avoids a render when the
 * record is replaced by an equal one.
 */
const usePlannedExercise = (id: number): WorkoutSetExerciseRecord | undefined =>
  useAppSelector(({ template }) => template.workoutSetExerciseLookup[id], isDeepEqual);

/** An exercise as the coach planned it, on a team's calendar. */
function PlannedExerciseRow({ exerciseId, exerciseLabel, hasPrescription }: PlannedExerciseRowProps) {
  const exercise = usePlannedExercise(exerciseId);
  const isMetric = useAppSelector(({ user }) => user.use_metric);
  if (!exercise) return null;
  // No progress is passed, so the defaults leave the row undone and it shows what is to do. An
  // exercise with a setCount of 0 reads "For Completion", whichever prescription was worked out.
  return (
    <ExerciseRow
      exerciseLabel={exerciseLabel}
      title={exercise.title}
      prescription={hasPrescription ? getPlan(exercise, isMetric === true) : countSets(exercise.setCount)}
      isForCompletion={exercise.setCount === 0}
    />
  );
}

/** What was planned and not done: a line through it can't be heard. */
const Replaced = ({ text }: { text: string }) => (
  <Paragraph role="img" aria-label={`Instead of ${text}`} style={rollupRowStyles.replaced}>
    {text}
  </Paragraph>
);

type ExerciseRowProps = {
  exerciseLabel: string;
  title: string;
  prescription: string;
  isForCompletion: boolean;
  isStarted?: boolean;
  isCompleted?: boolean;
  isModified?: boolean;
  /** What the athlete put another exercise in place of. */
  swappedExerciseTitle?: string;
  /**
   * Draws the planned prescription as replaced, above the line that tells the state.
   */
  hasModifiedPrescription?: boolean;
  completedPrescription?: string;
  notes?: string | null;
  /** Beside the text, at the right edge. */
  children?: React.ReactNode;
};

function ExerciseRow({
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
}: ExerciseRowProps) {
  // Without sets to count, fixed words take the place of the prescription on both sides.
  const toDo = isForCompletion ? 'For Completion' : prescription;
  const done = isForCompletion ? 'Completed' : completedPrescription;
  // An exercise for completion is done once it is completed, but one with a prescription counts
  // from its start, so that what has been logged so far shows. Started but not completed, the
  // first still reads "For Completion", while the second already shows its completedPrescription.
  const isDone = isForCompletion ? isCompleted : isStarted;
  // The row lets taps on its empty parts through to the button behind the block.
  return (
    <View style={[rollupRowStyles.row, rollupRowStyles.passThrough]}>
      <CircleLabel label={exerciseLabel} isCompleted={isStarted} isModified={isModified} />
      <View style={rollupRowStyles.text}>
        {swappedExerciseTitle ? <Replaced text={swappedExerciseTitle} /> : null}
        <H2 style={rollupRowStyles.title}>{title.trim()}</H2>
        {hasModifiedPrescription && <Replaced text={prescription} />}
        <Paragraph style={isDone ? rollupRowStyles.done : rollupRowStyles.toDo}>
          {isDone ? done : toDo}
        </Paragraph>
        <NotesBubble notes={notes} />
      </View>
      {children}
    </View>
  );
}
