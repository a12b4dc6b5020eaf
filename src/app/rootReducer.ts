import { combineReducers } from '@reduxjs/toolkit';
import { athleteSummaryStats } from '@/analytics/athleteSummaryStats';
import { calendarDates } from '@/calendar/weeks/calendarDates';
import { REHYDRATE } from '@/core/device/persistence';
import { features } from '@/core/features';
import { userFeedback } from '@/core/feedback';
import { outbox } from '@/core/outbox/outbox';
import { hasDismissedNewProgram, hasSeenRescheduleAlert } from '@/core/seenNotices';
import { privacyPreferences } from '@/core/user/privacyPreferences';
import { user } from '@/core/user/user';
import { leaderboard } from '@/leaderboard/leaderboard';
import { editedCell, loggingInput } from '@/logging/editedCell';
import { editedNotes } from '@/logging/editedNotes';
import { openSession } from '@/logging/openSession';
import { newLiftRecord } from '@/logging/records/newLiftRecord';
import { halfWritten } from '@/messaging/conversation/halfWritten';
import { device } from '@/notifications/device';
import { template } from '@/planning/template';
import { unsavedPlans } from '@/planning/writing/unsavedPlans';
import { activityReducer } from '@/teams/activity/activitySlice';
import { timer } from '@/timers/timer';
import { coachContext } from '@/training/coachContext';
import { training } from '@/training/training';
import { trainingLoading } from '@/training/trainingLoading';

const slices = combineReducers({
  training,
  trainingLoading,
  calendarDates,
  user,
  userFeedback,
  privacyPreferences,
  device,
  leaderboard,
  coachContext,
  openSession,
  editedCell,
  editedNotes,
  loggingInput,
  athleteSummaryStats,
  features,
  hasSeenRescheduleAlert,
  template,
  unsavedPlans,
  outbox,
  halfWritten,
  hasDismissedNewProgram,
  activity: activityReducer,
  newLiftRecord,
  timer,
});

type State = ReturnType<typeof slices>;
type Slice = keyof State;

/** What was stored on the device; the training slice takes in its part by itself. */
type RestoreAction = { type: typeof REHYDRATE; payload: Partial<State> };

/** Somebody has signed out, or somebody else in. */
export const RESET_ALL = 'RESET_ALL';

type ResetAction = { type: typeof RESET_ALL };

type Action = Parameters<typeof slices>[1] | RestoreAction | ResetAction;

/** What stays in the store when the user changes. All other slices are emptied, also those that are added later. */
export const outlastsUser = ({
  timer,
  userFeedback,
  hasDismissedNewProgram,
  activity,
}: State): Partial<State> => ({
  // These belong to the device, not to a person: a running timer goes on, and a notice is there to be read.
  timer,
  userFeedback,
  // These name the user in each entry, so that all users find their own again.
  hasDismissedNewProgram,
  activity,
});

export function rootReducer(state: State | undefined, action: Action): State {
  const next = slices(state, action as Parameters<typeof slices>[1]);
  if (!state) return next;
  switch (action.type) {
    case REHYDRATE:
      return restore(state, next, (action as RestoreAction).payload);
    case RESET_ALL:
      return { ...slices(undefined, action as never), ...outlastsUser(state) };
    default:
      return next;
  }
}

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);

/** A slice with a way of its own to take in what was stored has done so; the others get it as it is. */
function restore(state: State, next: State, payload: Partial<State>): State {
  const others = Object.entries(payload).filter(
    // An older version may have stored slices that are no more.
    ([slice]) => slice in next && next[slice as Slice] === state[slice as Slice],
  );
  const restored = others.map(([slice, value]) => [
    slice,
    // What a newer version has added to the slice keeps its first value.
    isRecord(value) ? Object.assign({}, state[slice as Slice], value) : value,
  ]);
  return { ...next, ...Object.fromEntries(restored) };
}
