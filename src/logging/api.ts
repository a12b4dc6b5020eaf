/*
 * Sends changes of a session to the server: swaps, additions and the finish. Additions go through
 * one helper, but a session and a personal calendar workout have different paths and name their
 * ids differently in the body.
 */
import { ask, askAgain, randomKey } from '@/core/server/ask';

/** The exercise that has come in place of the old one. */
export type SwapReply = {
  exercise: { title: string; points_of_performance: string | null; video_url: string | null };
  param_1_type: number;
  param_2_type: number;
};

/**
 * The key is made once for each call and handed to askAgain as a value, so it belongs to this one
 * swap. The first id is that of the exercise in the session, the second that of the library
 * exercise.
 */
export const performExerciseSwap = (savedWorkoutSetExerciseId: number, exerciseId: number) =>
  askAgain<SwapReply>(`v5/savedWorkoutSetExercises/${savedWorkoutSetExerciseId}?exerciseId=${exerciseId}`, {
    method: 'PUT',
    key: randomKey(),
  });

const add = (path: string, body: object) => askAgain(path, { method: 'PUT', body, creates: true });

/** In the order in which they were chosen. */
const inOrder = (ids: number[]) => ids.map((id, index) => ({ id, order: index + 1 }));

/**
 * Orders start at 1: the ids 7 and 9 are sent as id 7 with order 1 and id 9 with order 2.
 */
export const addExercisesToSession = (sessionId: number, ids: number[]) =>
  add(`v5/savedWorkouts/${sessionId}/addExercises`, { exercises: inOrder(ids) });

export const addSupersetToSession = (sessionId: number, ids: number[]) =>
  add(`v5/savedWorkouts/${sessionId}/addSuperset`, { exercises: inOrder(ids) });

export type Selected = { id: number; isCircuit?: boolean };

/** Exercises and circuits share one order. */
export function addExercisesToPersonalCalendarWorkout(workoutId: number, selection: Selected[]) {
  // Places are numbered before the split. Exercise 7, circuit 4 and exercise 9 give exercises with
  // orders 1 and 3 and a circuit with order 2. Numbering after the filters would give both lists
  // an order 1.
  const places = selection.map(({ id, isCircuit }, index) => ({ id, isCircuit, order: index + 1 }));
  return add(`v5/personalCalendar/workouts/${workoutId}/addExercises`, {
    exercises: places
      .filter(({ isCircuit }) => !isCircuit)
      .map(({ id, order }) => ({ exerciseId: id, order })),
    circuits: places.filter(({ isCircuit }) => isCircuit).map(({ id, order }) => ({ circuitId: id, order })),
  });
}

export const addSupersetToPersonalCalendarWorkout = (workoutId: number, ids: number[]) =>
  add(`v5/personalCalendar/workouts/${workoutId}/addSuperset`, {
    exercises: inOrder(ids).map(({ id, order }) => ({ exerciseId: id, order })),
  });

export const sessionFinished = (sessionId: number) =>
  ask(`v5/savedWorkouts/${sessionId}/finish`, { method: 'POST' });
