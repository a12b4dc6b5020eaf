/*
 * Turns server replies into store records in two steps. The deserialize functions walk a reply
 * from session to exercise, rename fields and hand each child the id of its parent. The flatten
 * functions then split such trees into one table per kind and put ids where the children were.
 * Callers run both steps in this order before they dispatch, as `keepWorkouts` and `loadTeamDays`
 * do.
 */
import type { ProgramWorkoutReply, WorkoutReply, WorkoutSetExerciseReply, WorkoutSetReply } from './api';
import type {
  ContentRecords,
  ProgramWorkoutRecord,
  ProgramWorkoutRecords,
  WorkoutRecord,
  WorkoutSetExerciseRecord,
  WorkoutSetRecord,
} from './template';

/**
 * The tree types differ from the stored records in one field per level: the child records
 * themselves stand where the store keeps ids.
 */
type WorkoutSetTree = Omit<WorkoutSetRecord, 'workoutSetExercises'> & {
  workoutSetExercises: WorkoutSetExerciseRecord[];
};
export type WorkoutTree = Omit<WorkoutRecord, 'workoutSets'> & { workoutSets: WorkoutSetTree[] };
type ProgramWorkoutTree = Omit<ProgramWorkoutRecord, 'workout'> & { workout: WorkoutTree };

/** Turns what the server sends of coach-side training into this app's records, still as a tree. */
export const TemplateTransform = {
  deserializeProgramWorkouts: (programWorkouts: ProgramWorkoutReply[], teamId: number) =>
    programWorkouts.map((reply) => TemplateTransform.deserializeProgramWorkout(reply, teamId)),

  // `teamId` is the calendar that was asked for and comes from the caller, since a subscribed
  // session carries no such id in its reply.
  deserializeProgramWorkout: (reply: ProgramWorkoutReply, teamId: number): ProgramWorkoutTree => ({
    id: reply.id,
    date: reply.date,
    isSubscription: reply.isSubscription,
    published: reply.published,
    teamTitle: reply.teamTitle,
    logo: reply.teamLogo,
    workout: TemplateTransform.deserializeWorkout(reply.workout),
    teamId,
  }),

  // `map` also passes the index, so a second parameter on `deserializeWorkout` would receive it.
  deserializeWorkouts: (workouts: WorkoutReply[]) => workouts.map(TemplateTransform.deserializeWorkout),

  // A reply without blocks gives an empty list, so flattening needs no check.
  deserializeWorkout: (reply: WorkoutReply): WorkoutTree => ({
    id: reply.id,
    title: reply.title,
    instruction: reply.instruction,
    workoutSets: TemplateTransform.deserializeWorkoutSets(reply.workoutSets ?? [], reply.id),
  }),

  deserializeWorkoutSets: (workoutSets: WorkoutSetReply[], workoutId: number) =>
    workoutSets.map((reply) => TemplateTransform.deserializeWorkoutSet(reply, workoutId)),

  deserializeWorkoutSet: (reply: WorkoutSetReply, workoutId: number): WorkoutSetTree => {
    // `isCircuit` is taken out here because the record knows it as `isPlainText`; the remaining
    // fields pass through under their own names.
    const { isCircuit, workoutSetExercises = [], ...workoutSet } = reply;
    return {
      ...workoutSet,
      isPlainText: isCircuit,
      workoutId,
      workoutSetExercises: workoutSetExercises.map((exercise) =>
        TemplateTransform.deserializeWorkoutSetExercise(exercise, reply.id),
      ),
    };
  },

  // An entry and the exercise it prescribes both have an `id`. The entry keeps its own, and the
  // nested one becomes `exerciseId`.
  deserializeWorkoutSetExercise: (
    { exercise, ...reply }: WorkoutSetExerciseReply,
    workoutSetId: number,
  ): WorkoutSetExerciseRecord => ({
    ...reply,
    exerciseId: exercise.id,
    title: exercise.title,
    videoUrl: exercise.videoUrl,
    workoutSetId,
  }),
};

/**
 * If an id occurs twice, the later record wins.
 */
const byId = <T extends { id: number }>(records: T[]) =>
  Object.fromEntries(records.map((record) => [record.id, record])) as Record<number, T>;

const idsOf = (records: { id: number }[]) => records.map(({ id }) => id);

/**
 * Block 1 with exercises 11 and 12 becomes `workoutSets[1]` listing [11, 12], plus two entries in
 * `workoutSetExercises`.
 */
export function flattenWorkoutSets(trees: WorkoutSetTree[]): Omit<ContentRecords, 'workouts'> {
  return {
    workoutSets: byId(
      trees.map((tree) => ({ ...tree, workoutSetExercises: idsOf(tree.workoutSetExercises) })),
    ),
    workoutSetExercises: byId(trees.flatMap((tree) => tree.workoutSetExercises)),
  };
}

export function flattenWorkouts(trees: WorkoutTree[]): ContentRecords {
  return {
    workouts: byId(trees.map((tree) => ({ ...tree, workoutSets: idsOf(tree.workoutSets) }))),
    ...flattenWorkoutSets(trees.flatMap((tree) => tree.workoutSets)),
  };
}

/**
 * Each level adds its own table and leaves the rest to the function below it.
 */
export function flattenProgramWorkouts(trees: ProgramWorkoutTree[]): ProgramWorkoutRecords {
  return {
    programWorkouts: byId(trees.map((tree) => ({ ...tree, workout: tree.workout.id }))),
    ...flattenWorkouts(trees.map((tree) => tree.workout)),
  };
}
