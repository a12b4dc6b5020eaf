import type { Middleware } from '@reduxjs/toolkit';
import { getAuthState } from '@/core/user/authStore';
import { type HalfWrittenAction, ACTIONS as MESSAGE_ACTIONS } from '@/messaging/conversation/halfWritten';
import { ACTIONS as TEMPLATE_ACTIONS } from '@/planning/template';
import { ACTIONS as PLAN_ACTIONS, type UnsavedPlansAction } from '@/planning/writing/unsavedPlans';
import { onOtherTab, tellOtherTabs } from '@/platform/storage/otherTabs';
import { find } from '@/training/lookup';
import { isSameValue } from '@/training/schemas';
import { dataKey, isSetLogged, madeKey, PARAMS, SETS, type SetFields } from '@/training/sets';
import { ACTIONS, type Patch, type TrainingAction } from '@/training/training';
import type { TrainingBlock, TrainingSession } from '@/training/trainingTransform';
import type { RootState } from './store';

/** Not shared: what each tab of the browser loads, restores and makes by itself. */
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
  // A half-written message: when it was sent from one tab, it must not still stand in another.
  MESSAGE_ACTIONS.WRITTEN,
]);

/**
 * The fields that say what an entry means: a set's value belongs to an exercise and a unit. The other tab may not have heard
 * yet that these were changed.
 */
type Known = SetFields & { id?: number; exerciseId?: number; isMetric?: boolean };

type Entry = Pick<Known, 'exerciseId' | 'isMetric'> & {
  userId?: number;
  action: TrainingAction | UnsavedPlansAction | HalfWrittenAction;
};

/** The exercise, block or session that an action is about. */
function recordOf({ training }: RootState, action: Entry['action']): Known | undefined {
  switch (action.type) {
    case ACTIONS.SAVE_EXERCISE_DATA:
      return find(training.exerciseLookup, action.exercise.id);
    case ACTIONS.EXERCISE_SAVED:
    case ACTIONS.EXERCISE_IN_DOUBT:
      return find(training.exerciseLookup, action.id);
    case ACTIONS.SAVE_LEADERBOARD_DATA:
      return find(training.blockLookup, action.block.id);
    case ACTIONS.BLOCK_SAVED:
      return find(training.blockLookup, action.id);
    case ACTIONS.SAVE_SESSION_DATA:
      return find(training.sessionLookup, action.session.id);
    default:
      return undefined;
  }
}

/**
 * Of a score, or of how a session felt, the other tab is told only the fields that were changed here: of the rest it may
 * know newer values.
 */
const enteredIn = <Changes extends Patch<TrainingBlock | TrainingSession>>(changes: Changes, known: Known) =>
  Object.fromEntries(
    Object.entries(changes).filter(
      ([field, value]) => field === 'id' || !isSameValue(value, known[field as keyof Known]),
    ),
  ) as Changes;

/** Adds to a value what the other tab needs with it: its unit, and the tick of its set. */
function inFull(action: Entry['action'], known: Known = {}): Entry['action'] {
  const unit = known.isMetric !== undefined && { isMetric: known.isMetric };
  if (action.type === ACTIONS.SAVE_LEADERBOARD_DATA) {
    const block = enteredIn(action.block, known);
    return { ...action, block: { ...('leaderboardValue' in block && unit), ...block } };
  }
  if (action.type === ACTIONS.SAVE_SESSION_DATA) {
    return { ...action, session: enteredIn(action.session, known) };
  }
  if (action.type !== ACTIONS.SAVE_EXERCISE_DATA) return action;
  const { exercise } = action;
  const sets = SETS.filter((set) => PARAMS.some((param) => dataKey({ set, param }) in exercise));
  if (sets.length === 0) return action;
  const ticked = sets.filter((set) => isSetLogged(known, set));
  const ticks = Object.fromEntries(ticked.map((set) => [madeKey(set), known[madeKey(set)]]));
  return { ...action, exercise: { ...unit, ...ticks, ...exercise } };
}

/**
 * What is entered in one tab of the browser is entered in the others too: they write to the same place, and the
 * one that writes last must not bring back what was there before.
 */
export const shareEntries: Middleware<object, RootState> =
  ({ getState }) =>
  (next) => {
    const userId = () => getAuthState().session?.id;
    onOtherTab((message) => {
      const { action, ...entry } = message as Entry;
      const known = recordOf(getState(), action);
      // The server's answer to another tab is in that tab's unit. With another unit this tab leaves it, and asks the server
      // itself.
      const isInOtherUnit = 'stands' in action && action.stands && known?.isMetric !== entry.isMetric;
      if (entry.userId !== userId() || known?.exerciseId !== entry.exerciseId || isInOtherUnit) return;
      next(action);
    });
    return (sent) => {
      const action = sent as Entry['action'];
      if (SHARED.has(action.type)) {
        const known = recordOf(getState(), action);
        const { exerciseId, isMetric } = known ?? {};
        tellOtherTabs({ userId: userId(), exerciseId, isMetric, action: inFull(action, known) });
      }
      return next(sent);
    };
  };
