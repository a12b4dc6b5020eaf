/*
 * Makes two years of invented training and loads it into a Redux store. Each week is generated as
 * a server's payload, flattened into records and dispatched on its own, so the store grows as it
 * would by repeated loading. A week asked for again comes out with the same ids; the logbook
 * relies on this to find an exercise that the store already holds.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import type { ProgramWorkoutPayload } from '@/training/api';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS, type LoadedSessions, type TrainingAction, training } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';

const SESSIONS_A_WEEK = 14;
export const WEEKS = 104;

/** The answer of a server. Ids as they come from a server that numbers the records of fifty athletes in one sequence. */
export const weekOfSessions = (week: number) =>
  Array.from({ length: SESSIONS_A_WEEK }, (_, index) => {
    // Sessions lie 12,500 apart and reach at most id + 230 (block 5, exercise 3), so no ids
    // collide. Week 1 starts at 1,000,000 + 14 × 12,500 = 1,175,000.
    const id = 1_000_000 + (week * SESSIONS_A_WEEK + index) * 12_500;
    const date = new Date(Date.UTC(2024, 0, 1 + week * 7 + (index % 7))).toISOString().slice(0, 10);
    const blocks = [1, 2, 3, 4, 5].map((block) => ({
      id: id + block * 40,
      exercises: [1, 2, 3].map((exercise) => ({ id: id + block * 40 + exercise * 10, param_count: 4 })),
    }));
    return sessionPayload({ id, date, blocks });
  });

export function toRecords(week: ProgramWorkoutPayload[], athleteId?: number | null): LoadedSessions {
  const trees = TrainingTransform.deserializeSessions(week, athleteId);
  const { sessions, blocks, exercises } = flattenSessions(trees);
  const sessionsByDate: { [date: string]: number[] } = {};
  for (const { id, dateString } of Object.values(sessions)) {
    sessionsByDate[dateString] ??= [];
    sessionsByDate[dateString].push(id);
  }
  return { sessionsById: sessions, sessionsByDate, blocks, exercises };
}

export function storeOfTwoYears() {
  const store = configureStore({
    reducer: combineReducers({ training }),
    // In development these checks walk through the state around a dispatch, which with two years
    // stored would drown the time being measured.
    middleware: (defaults) => defaults({ immutableCheck: false, serializableCheck: false }),
  });
  const dispatch = (action: TrainingAction) => store.dispatch(action);
  for (let week = 0; week < WEEKS; week += 1) {
    dispatch({ type: ACTIONS.SESSIONS_LOADED, ...toRecords(weekOfSessions(week)) });
  }
  return { getState: store.getState, dispatch };
}

/** The store, and a way to log one more set of its last week. */
export function logbookOfTwoYears() {
  const { getState, dispatch } = storeOfTwoYears();
  const [session] = weekOfSessions(WEEKS - 1);
  const [block] = session.summarizedSavedWorkout.saved_workout.workoutSets;
  const exercise = { id: block.workoutSetExercises[0].id, blockId: block.id };
  let weight = 100;
  function logSet() {
    // Another weight each time, 105 first, so that no call repeats what is already stored.
    weight += 5;
    dispatch({
      type: ACTIONS.SAVE_EXERCISE_DATA,
      exercise: { ...exercise, param_2_data_1: weight, param_1_made: 1 },
    });
    dispatch({ type: ACTIONS.SAVE_EXERCISE_DATA_FOR_BLOCK, exercise });
  }
  return { getState, logSet };
}

/**
 * Fits synchronous work only: a promise would not be awaited.
 */
export function time(work: () => unknown) {
  const start = performance.now();
  work();
  return performance.now() - start;
}
