import { ask, askAgain } from '@/core/server/ask';
import type { ParamNumber, SetNumber } from '@/training/sets';

/** A prescribed value: a number, a typed text, "MAX" or nothing. Times are seconds. */
export type PrescribedValue = number | string | null;

/** `param1Data1` to `param2Data10`: both parameters of up to ten sets. */
export type PrescribedValues = { [K in `param${ParamNumber}Data${SetNumber}`]?: PrescribedValue };

export type WorkoutSetExerciseReply = PrescribedValues & {
  id: number;
  exercise: { id: number; title: string; videoUrl: string | null };
  instruction: string;
  setCount: number;
  order: number;
  param1Type: number;
  param2Type: number;
};

export type WorkoutSetReply = {
  id: number;
  title: string;
  instruction: string;
  isLeaderboard: boolean;
  leaderboardType: number;
  leaderboardInstruction: string;
  order: number;
  isCircuit: boolean;
  circuitId: number | null;
  circuitTitle: string | null;
  workoutSetExercises?: WorkoutSetExerciseReply[];
};

export type WorkoutReply = {
  id: number;
  title: string;
  instruction: string;
  workoutSets?: WorkoutSetReply[];
};

/** A session as the coach planned it, on one team's calendar. */
export type ProgramWorkoutReply = {
  id: number;
  date: string;
  /** It comes from a program that the team subscribes to, and belongs to somebody else. */
  isSubscription: boolean;
  published: boolean;
  teamTitle: string;
  teamLogo: string | null;
  workout: WorkoutReply;
};

export type TeamCalendarReply = { programWorkouts: ProgramWorkoutReply[] };

export const fetchRangeForTeam = (teamId: number, startDate: string, endDate: string) =>
  ask<TeamCalendarReply>(`v5/calendars/teams/${teamId}?startDate=${startDate}&endDate=${endDate}`);

export const fetchSubscriptionsForTeam = (teamId: number, startDate: string, endDate: string) =>
  ask<TeamCalendarReply>(
    `v5/calendars/teams/${teamId}/subscriptions?startDate=${startDate}&endDate=${endDate}`,
  );

export const createProgramWorkout = (date: string, teamId: number) =>
  askAgain<ProgramWorkoutReply>('v5/programWorkouts', {
    method: 'POST',
    body: { date, teamId },
    creates: true,
  });

export const moveProgramWorkoutDate = (programWorkoutId: number, body: { date: string }) =>
  askAgain(`v5/programWorkouts/${programWorkoutId}`, { method: 'PUT', body });

/** A copy without logged values, on that day of that calendar. */
export const copyAndPasteProgramWorkout = (
  programWorkoutId: number,
  teamId: number,
  date: string,
  isPublished = false,
) =>
  askAgain(`v5/programWorkouts/${programWorkoutId}/paste`, {
    method: 'POST',
    body: { teamId, date, isPublished },
    creates: true,
  });

export const destroyProgramWorkout = (programWorkoutId: number) =>
  askAgain(`v5/programWorkouts/${programWorkoutId}`, { method: 'DELETE' });

export const publishProgramWorkout = (programWorkoutId: number) =>
  askAgain('v5/programWorkouts/publish', { method: 'PUT', body: [programWorkoutId] });

export const unPublishProgramWorkout = (programWorkoutId: number) =>
  askAgain(`v5/programWorkouts/${programWorkoutId}/unpublish`, { method: 'PUT' });

export const getHasBeenLogged = (programWorkoutId: number) =>
  ask<{ hasBeenLogged: boolean }>(`v5/programWorkouts/${programWorkoutId}/hasBeenLogged`);

/** If somebody else has entered a title after `enteredAt`, that one stands, and comes with the answer. */
export const renameWorkout = (workoutId: number, title: string, enteredAt?: number) =>
  ask<{ stands?: { title: string } }>(`v5/workouts/${workoutId}`, {
    method: 'PUT',
    body: { title, enteredAt },
  });

/** These changes make new blocks. With `creates`, a call that is repeated after a lost answer makes them only once. */
const change = (path: string, body?: object) =>
  askAgain<WorkoutReply>(path, { method: 'PUT', body, creates: true });

export const linkWorkoutSets = (workoutId: number, previousId: number, workoutSetId: number) =>
  change(`v5/workouts/${workoutId}/mergeWorkoutSets?workoutSetIds=${previousId},${workoutSetId}`);

export const addExercises = (
  workoutId: number,
  exercises: { exerciseId: number; order: number }[],
  circuits: { circuitId: number; order: number }[],
) => change(`v5/workouts/${workoutId}/addExercises`, { exercises, circuits });

export const addSuperset = (workoutId: number, exercises: { exerciseId: number; order: number }[]) =>
  change(`v5/workouts/${workoutId}/addSuperset`, { exercises });

export const unlinkWorkoutSetExercises = (workoutId: number, workoutSetExerciseId: number) =>
  askAgain<WorkoutReply>(`v5/workouts/${workoutId}/splitWorkoutSet?splitAt=${workoutSetExerciseId}`, {
    method: 'PUT',
  });

export const reorderWorkoutSets = (workoutId: number, workoutSetIds: number[]) =>
  askAgain<WorkoutReply>(`v5/workouts/${workoutId}/reorderWorkoutSets`, {
    method: 'PUT',
    body: workoutSetIds,
  });

export const deletePrescribedExercise = (workoutSetExerciseId: number) =>
  askAgain<WorkoutReply>(`v5/workoutSetExercises/${workoutSetExerciseId}`, { method: 'DELETE' });

export const deletePrescribedCircuit = (workoutSetId: number) =>
  askAgain<WorkoutReply>(`v5/workoutSets/${workoutSetId}`, { method: 'DELETE' });

/** The session templates in the person's own library. */
export const fetchSessionTemplates = () => ask<WorkoutReply[]>('v5/personalCalendar/sessions/templates');
