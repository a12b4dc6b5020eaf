import {
  type Action,
  combineReducers,
  configureStore,
  type Middleware,
  type ThunkDispatch,
} from '@reduxjs/toolkit';
import { athleteProfileData } from '@/analytics/athleteProfileData';
import { athleteSummaryStats } from '@/analytics/athleteSummaryStats';
import { AppReady } from '@/core/AppReady';
import { features, hasBeenSeen } from '@/core/features';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { performances } from '@/core/performances';
import { createPersistence, REHYDRATE } from '@/core/persistence';
import { privacyPreferences } from '@/core/privacyPreferences';
import { hasDismissedNewProgram, hasSeenRescheduleAlert } from '@/core/seenNotices';
import { ui } from '@/core/ui';
import { profileImage, user, userStats } from '@/core/user';
import {
  liftPersonalRecordGoalLookup,
  liftPersonalRecordLookup,
  liftPersonalRecords,
} from '@/history/liftPersonalRecords';
import { stats } from '@/history/stats';
import { workingMaxes } from '@/history/workingMaxes';
import { leaderboard } from '@/leaderboard/leaderboard';
import { exerciseNotes } from '@/logging/exerciseNotes';
import { loggingInputTree } from '@/logging/loggingInputTree';
import { messaging } from '@/messaging/messaging';
import { threads } from '@/messaging/threads';
import { device } from '@/notifications/device';
import { notificationSettings } from '@/notifications/notificationSettings';
import { notifications } from '@/notifications/notifications';
import { template } from '@/programming/template';
import { accessCode, accessCodeReducers } from '@/teams/accessCode';
import { activityReducer } from '@/teams/activity';
import { userLicenseLookup, userProgramming } from '@/teams/userProgramming';
import { timer } from '@/timers/timer';
import { coachContext } from '@/training/coachContext';
import { training } from '@/training/training';
import { getUnsent, takeInUnsent, type Unsent } from './unsent';

const slices = combineReducers({
  training,
  user,
  profileImage,
  threads,
  ui,
  privacyPreferences,
  workingMaxes,
  device,
  leaderboard,
  accessCodeReducers,
  userProgramming,
  userLicenseLookup,
  coachContext,
  loggingInputTree,
  userStats,
  athleteSummaryStats,
  features,
  performances,
  athleteProfileData,
  hasBeenSeen,
  accessCode,
  notifications,
  notificationSettings,
  exerciseNotes,
  hasSeenRescheduleAlert,
  template,
  messaging,
  hasDismissedNewProgram,
  activity: activityReducer,
  stats,
  liftPersonalRecords,
  liftPersonalRecordLookup,
  liftPersonalRecordGoalLookup,
  timer,
});

export type RootState = ReturnType<typeof slices>;

type RestoreAction = { type: typeof REHYDRATE; payload: Partial<RootState> };

/** Any action of any slice. */
export type AppAction = Parameters<typeof slices>[1] | RestoreAction;

/** Takes actions, thunks and promises of actions. */
export type AppDispatch = ThunkDispatch<RootState, undefined, AppAction> &
  (<Sent extends AppAction>(action: Promise<Sent>) => Promise<Sent>);

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);

/** A slice that has a way of its own to take in what was stored has done so; the others get it as it is. */
function rootReducer(state: RootState | undefined, action: AppAction): RootState {
  const next = slices(state, action as Parameters<typeof slices>[1]);
  if (action.type !== REHYDRATE || !state) return next;
  // Every start begins on today's week, with no session open.
  const { ui: _, ...stored } = (action as RestoreAction).payload;
  const restored = Object.entries(stored).filter(([slice]) => next[slice as Slice] === state[slice as Slice]);
  return {
    ...next,
    ...Object.fromEntries(
      restored.map(([slice, value]) => [
        slice,
        // What a newer version has added to the slice keeps its first value.
        isRecord(value) ? Object.assign({}, state[slice as Slice], value) : value,
      ]),
    ),
  };
}

type Slice = keyof RootState;

/** Some action creators ask the server first: the store waits for the action that comes of it. */
const promises: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) =>
    action instanceof Promise ? action.then((resolved: Action) => dispatch(resolved)) : next(action);

/** Nothing that the server still lacks is forgotten with its user. */
const unsentFirst: Middleware<object, RootState> =
  ({ getState }) =>
  (next) =>
  (action) => {
    if ((action as AppAction).type === 'RESET_ALL') {
      const { training, user } = getState();
      const unsent = getUnsent(training);
      if (user.id && unsent) persistence.setAsideUnsent(user.id, unsent);
    }
    return next(action);
  };

const store = configureStore({
  reducer: rootReducer,
  // The development checks walk the whole state at every action, which here holds years of training.
  middleware: (getDefaultMiddleware) =>
    getDefaultMiddleware({
      immutableCheck: false,
      serializableCheck: false,
      actionCreatorCheck: false,
    }).concat(promises, unsentFirst),
});

const persistence = createPersistence<RootState>(store, {
  slices: [
    'user',
    'profileImage',
    'privacyPreferences',
    'leaderboard',
    'workingMaxes',
    'device',
    'training',
    'userProgramming',
    'userLicenseLookup',
    'userStats',
    'athleteSummaryStats',
    'features',
    'athleteProfileData',
    'hasBeenSeen',
    'coachContext',
    'hasDismissedNewProgram',
    'activity',
    'ui',
  ],
  maps: [
    'training',
    'training/sessionLookup',
    'training/blockLookup',
    'training/exerciseLookup',
    'training/surveyLookup',
  ],
  soon: ['training'],
  onUnreadable: () =>
    store.dispatch(
      setFeedback(
        'Some Data Could Not Be Read',
        'Part of what this device had stored is damaged. Vantorix works on without it and loads your training again.',
        FEEDBACK_TYPES.ERROR,
      ),
    ),
  onWriteFailed: () =>
    store.dispatch(
      setFeedback(
        'Your Device Is Full',
        'What you log now is kept only while Vantorix is open. Free some space, or stay online until it is saved.',
        FEEDBACK_TYPES.ERROR,
      ),
    ),
});

persistence.restore().then((payload) => {
  store.dispatch({ type: REHYDRATE, payload });
  persistence.start();
  AppReady.getInstance().dataLoaded();
});

/** Forgets the user who signed out, in the app and on the device. */
export async function resetStore() {
  store.dispatch({ type: 'RESET_ALL' });
  await persistence.purge();
}

/** Brings back what the user had not sent at an earlier sign-out, for the next synchronization. */
export const bringBackUnsent = (userId: number) =>
  persistence.takeUnsent<Unsent>(userId, (unsent) => {
    for (const action of takeInUnsent(unsent)) store.dispatch(action);
  });

export const getStore = () => store as Omit<typeof store, 'dispatch'> & { dispatch: AppDispatch };
export const getState = (): RootState => store.getState();
