import type { Middleware } from '@reduxjs/toolkit';
import { getAuthState } from '@/core/user/authStore';
import { ACTIONS as TEMPLATE_ACTIONS } from '@/planning/template';
import { ACTIONS as PLAN_ACTIONS, type UnsavedPlansAction } from '@/planning/writing/unsavedPlans';
import { onOtherTab, tellOtherTabs } from '@/platform/storage/otherTabs';
import { ACTIONS, type TrainingAction } from '@/training/training';

/** What each tab loads, restores and makes by itself. */
const OWN: readonly string[] = [
  ACTIONS.SESSIONS_LOADED,
  ACTIONS.CONTEXT_SESSIONS_LOADED,
  ACTIONS.PRE_WORKOUT_SURVEY_DATA_LOADED,
  ACTIONS.APPEND_SESSION,
  ACTIONS.ASSOCIATE_SESSION_ID_WITH_LOCAL_SESSION_ID,
  ACTIONS.REMOVE_LOCAL_SESSION,
  ACTIONS.RESTORED,
  ACTIONS.TIDIED,
];
const SHARED = new Set<string>([
  ...Object.values(ACTIONS).filter((type) => !OWN.includes(type)),
  // What a coach writes, and what of it the server has.
  TEMPLATE_ACTIONS.UPDATE_WORKOUT,
  TEMPLATE_ACTIONS.UPDATE_WORKOUT_SET,
  TEMPLATE_ACTIONS.UPDATE_WORKOUT_SET_EXERCISE,
  ...Object.values(PLAN_ACTIONS),
]);

type Entry = { userId?: number; action: TrainingAction | UnsavedPlansAction };

/**
 * What is entered in one tab of the browser is entered in the others too: they write to the same place, and the
 * one that writes last must not bring back what was there before.
 */
export const shareEntries: Middleware = () => (next) => {
  const userId = () => getAuthState().session?.id;
  onOtherTab((message) => {
    const entry = message as Entry;
    if (entry.userId === userId()) next(entry.action);
  });
  return (action) => {
    if (SHARED.has((action as Entry['action']).type)) tellOtherTabs({ userId: userId(), action });
    return next(action);
  };
};
