import { serverNow } from '@/core/server/serverClock';
import { ACTIONS as PLAN_ACTIONS, type TemplateAction } from '@/planning/template';

/** A session, a block or an exercise that somebody writes, named as in the path of its call: "workoutSets/610". */
export type PlanRecord = `${'workouts' | 'workoutSets' | 'workoutSetExercises'}/${number}`;

export type PlanValues = Record<string, unknown>;

/** What was written of each record and the server does not have yet: the changed values alone. */
export type UnsavedPlans = Partial<Record<PlanRecord, PlanValues>>;

export const ACTIONS = {
  PLAN_SAVED: 'plan-saved',
  /** Brings back what was set aside when its writer signed out. */
  UNSENT_PLANS_TAKEN_IN: 'unsent-plans-taken-in',
} as const;

export type UnsavedPlansAction =
  | TemplateAction
  | { type: typeof ACTIONS.PLAN_SAVED; record: PlanRecord; values: PlanValues }
  | { type: typeof ACTIONS.UNSENT_PLANS_TAKEN_IN; plans: UnsavedPlans };

/** The field that holds when a value was written: by it the server keeps what somebody else has written later. */
export const momentKey = (name: string) =>
  ({ title: 'titledAt', instruction: 'enteredAt' })[name] ?? `${name}At`;

/** The written values alone, without their moments and without `kinds`, which tells what the numbers measure. */
export const valuesIn = (written: PlanValues): PlanValues =>
  Object.fromEntries(Object.entries(written).filter(([name]) => name !== 'kinds' && !name.endsWith('At')));

const write = (state: UnsavedPlans, record: PlanRecord, values: PlanValues): UnsavedPlans => {
  const writtenAt = serverNow();
  const moments = Object.keys(valuesIn(values)).map((name) => [momentKey(name), writtenAt]);
  return { ...state, [record]: { ...state[record], ...values, ...Object.fromEntries(moments) } };
};

/** Removes what the server has saved. A value that was changed again during the call is still to be sent. */
function removeSaved(state: UnsavedPlans, record: PlanRecord, saved: PlanValues): UnsavedPlans {
  const { [record]: written = {}, ...others } = state;
  const left = { ...written };
  for (const [name, value] of Object.entries(saved)) {
    if (!Object.is(left[name], value)) continue;
    delete left[name];
    delete left[momentKey(name)];
  }
  return Object.keys(valuesIn(left)).length > 0 ? { ...others, [record]: left } : others;
}

/** The exercise may have changed since a number was written, say from reps to seconds: then the number would be wrong. */
const isOfOtherKind = (name: string, { kinds: before }: PlanValues, { kinds: now }: PlanValues) =>
  Array.isArray(before) &&
  Array.isArray(now) &&
  [1, 2].some((param) => name.startsWith(`param${param}`) && before[param - 1] !== now[param - 1]);

const nothing: UnsavedPlans = {};

export function unsavedPlans(state = nothing, action: UnsavedPlansAction): UnsavedPlans {
  switch (action.type) {
    case PLAN_ACTIONS.UPDATE_WORKOUT:
      return write(state, `workouts/${action.workoutId}`, action.updatedValues);
    case PLAN_ACTIONS.UPDATE_WORKOUT_SET:
      return write(state, `workoutSets/${action.workoutSetId}`, action.updatedValues);
    case PLAN_ACTIONS.UPDATE_WORKOUT_SET_EXERCISE:
      return write(state, `workoutSetExercises/${action.workoutSetExerciseId}`, {
        ...action.updatedValues,
        kinds: action.kinds,
      });
    case ACTIONS.PLAN_SAVED:
      return removeSaved(state, action.record, action.values);
    case ACTIONS.UNSENT_PLANS_TAKEN_IN: {
      const records = Object.entries(action.plans) as [PlanRecord, PlanValues][];
      const plans = records.map(([record, values]) => {
        const { [record]: since = {} } = state;
        const standing = Object.entries(values).filter(([name]) => !isOfOtherKind(name, values, since));
        return [record, { ...Object.fromEntries(standing), ...since }];
      });
      return { ...state, ...Object.fromEntries(plans) };
    }
    default:
      return state;
  }
}
