/*
 * Measures what two years of stored training cost: converting a week, merging it, loading it
 * again, logging a set and preparing that set for storage. All measurements share one store and
 * run in sequence, and their order matters: the reload needs the week that the last merge left
 * behind. Input is built outside the timed part, so that each number covers one step.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { collectChanges } from '@/core/storedRows';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS, type LoadedSessions, type TrainingAction, training } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { median, type Row } from './row';

const SESSIONS_A_WEEK = 14;
const WEEKS = 104;

/** Ids as they come from a server that numbers the records of fifty athletes in one sequence. */
const weekOfSessions = (week: number) =>
  Array.from({ length: SESSIONS_A_WEEK }, (_, index) => {
    const id = 1_000_000 + (week * SESSIONS_A_WEEK + index) * 12_500;
    // The index modulo 7 puts two sessions on each day: 0 and 7 both fall on the Monday. Date.UTC
    // carries days over the end of a month: week 5 starts on January 36, which is 5 February.
    const date = new Date(Date.UTC(2024, 0, 1 + week * 7 + (index % 7))).toISOString().slice(0, 10);
    const blocks = [1, 2, 3, 4, 5].map((block) => ({
      id: id + block * 40,
      exercises: [1, 2, 3].map((exercise) => ({ id: id + block * 40 + exercise * 10, param_count: 4 })),
    }));
    return sessionPayload({ id, date, blocks });
  });

function toRecords(week: ReturnType<typeof weekOfSessions>): LoadedSessions {
  const { sessions, blocks, exercises } = flattenSessions(TrainingTransform.deserializeSessions(week));
  const sessionsByDate: { [date: string]: number[] } = {};
  for (const { id, dateString } of Object.values(sessions)) {
    sessionsByDate[dateString] ??= [];
    sessionsByDate[dateString].push(id);
  }
  return { sessionsById: sessions, sessionsByDate, blocks, exercises };
}

function time(work: () => unknown) {
  const start = performance.now();
  work();
  return performance.now() - start;
}

export async function rows(): Promise<Row[]> {
  const store = configureStore({
    reducer: combineReducers({ training }),
    // Both checks walk through the state in development, and would be counted in each timed
    // dispatch.
    middleware: (defaults) => defaults({ immutableCheck: false, serializableCheck: false }),
  });
  const dispatch = (action: TrainingAction) => store.dispatch(action);
  for (let week = 0; week < WEEKS; week += 1) {
    dispatch({ type: ACTIONS.SESSIONS_LOADED, ...toRecords(weekOfSessions(week)) });
  }

  // The first week after those stored, which are 0 to 103.
  let week = WEEKS;
  const converted = await median(() => {
    const payloads = weekOfSessions(week);
    return time(() => toRecords(payloads));
  });
  // Moves on a week before each merge, so that the sessions are new to the store every time; the
  // first one merged is week 105.
  const merged = await median(() => {
    week += 1;
    const loaded = toRecords(weekOfSessions(week));
    return time(() => dispatch({ type: ACTIONS.SESSIONS_LOADED, ...loaded }));
  });
  // The week stays where the last merge left it: the ids are all known, but the record objects are
  // new.
  const reloaded = await median(() => {
    const loaded = toRecords(weekOfSessions(week));
    return time(() => dispatch({ type: ACTIONS.SESSIONS_LOADED, ...loaded }));
  });

  const [session] = weekOfSessions(WEEKS - 1);
  const [block] = session.summarizedSavedWorkout.saved_workout.workoutSets;
  const exercise = { id: block.workoutSetExercises[0].id, blockId: block.id };
  let weight = 100;
  let before = store.getState();
  const logSet = () => {
    weight += 5;
    // Kept from just before the two dispatches, so that the comparison below finds the changes of
    // one set and not of earlier ones.
    before = store.getState();
    dispatch({
      type: ACTIONS.SAVE_EXERCISE_DATA,
      exercise: { ...exercise, param_2_data_1: weight, param_1_made: 1 },
    });
    dispatch({ type: ACTIONS.SAVE_EXERCISE_DATA_FOR_BLOCK, exercise });
  };
  const logged = await median(() => time(logSet));
  // Five paths: the training state itself and its four lookups, such as "training/sessionLookup".
  const maps = new Set([
    'training',
    ...['session', 'block', 'exercise', 'survey'].map((kind) => `training/${kind}Lookup`),
  ]);
  const stored = await median(() => {
    // Logged outside the clock: only finding the changes and turning them into JSON is timed.
    logSet();
    return time(() => {
      const changes = new Map<string, unknown>();
      collectChanges('training', before.training, store.getState().training, maps, changes);
      return [...changes.values()].map((value) => JSON.stringify(value));
    });
  });

  return [
    { name: 'A week of 14 sessions into records', value: converted, unit: 'ms', aim: 10 },
    { name: 'These merged into a store of two years', value: merged, unit: 'ms', aim: 10 },
    { name: 'The same week loaded again', value: reloaded, unit: 'ms', aim: 10 },
    { name: 'One set logged, until the store has answered', value: logged, unit: 'ms', aim: 5 },
    { name: 'The logged set made ready for the device', value: stored, unit: 'ms', aim: 5 },
  ];
}
