import {
  type Action,
  combineReducers,
  configureStore,
  type Middleware,
  type ThunkDispatch,
} from '@reduxjs/toolkit';
import { athleteProfileData } from '@/analytics/athleteProfileData';
import { athleteSummaryStats } from '@/analytics/athleteSummaryStats';
import { features, hasBeenSeen } from '@/core/features';
import { performances } from '@/core/performances';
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

const rootReducer = combineReducers({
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

export type RootState = ReturnType<typeof rootReducer>;

/** Any action of any slice. */
export type AppAction = Parameters<typeof rootReducer>[1];

/** Takes actions, thunks and promises of actions. */
export type AppDispatch = ThunkDispatch<RootState, undefined, AppAction> &
  (<Sent extends AppAction>(action: Promise<Sent>) => Promise<Sent>);

/** Some action creators ask the server first: the store waits for the action that comes of it. */
const promises: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) =>
    action instanceof Promise ? action.then((resolved: Action) => dispatch(resolved)) : next(action);

const store = configureStore({
  reducer: rootReducer,
  // The development checks walk the whole state at every action, which here holds years of training.
  middleware: (getDefaultMiddleware) =>
    getDefaultMiddleware({
      immutableCheck: false,
      serializableCheck: false,
      actionCreatorCheck: false,
    }).concat(promises),
});

export const getStore = () => store as Omit<typeof store, 'dispatch'> & { dispatch: AppDispatch };
export const getState = (): RootState => store.getState();
