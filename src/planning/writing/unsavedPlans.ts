import { serverNow } from '@/core/server/serverClock';
import { ACTIONS as PLAN_ACTIONS, type TemplateAction } from '@/planning/template';

/** A session, a block or an exercise that somebody writes, named as in the path of its call: "workoutSets/610". */
export type PlanRecord = `${'workouts' | 'workoutSets' | 'workoutSetExercises'}/${number}`;

export type PlanValues = Record<string, unknown>;

/** What was written of each record and the server does not have yet: the changed values alone. */
export type UnsavedPlans = Partial<Record<PlanRecord, PlanValues>>;

export const ACTIONS = {
  PLAN_SAVED: 'plan-saved',
  /** What was set aside when its writer signed out. */
  UNSENT_PLANS_TAKEN_IN: 'unsent-plans-taken-in',
} as const;

export type UnsavedPlansAction =
  | TemplateAction
  | { type: typeof ACTIONS.PLAN_SAVED; record: PlanRecord; values: PlanValues }
  | { type: typeof ACTIONS.UNSENT_PLANS_TAKEN_IN; plans: UnsavedPlans };

/** Words have a moment: those that somebody else has written later stay. */
const MOMENTS = { title: 'titledAt', instruction: 'enteredAt' };

const write = (state: UnsavedPlans, record: PlanRecord, values: PlanValues): UnsavedPlans => {
  const moments = Object.entries(MOMENTS).filter(([word]) => word in values);
  const written = Object.fromEntries(moments.map(([, moment]) => [moment, serverNow()]));
  return { ...state, [record]: { ...state[record], ...values, ...written } };
};

/** What was changed again while it was on its way is still to be sent. */
function removeSaved(state: UnsavedPlans, record: PlanRecord, saved: PlanValues): UnsavedPlans {
  const { [record]: values = {}, ...others } = state;
  const moments = Object.values(MOMENTS);
  const rest = Object.entries(values).filter(
    ([name, value]) => moments.includes(name) || !(name in saved) || !Object.is(saved[name], value),
  );
  const left = Object.fromEntries(rest);
  // A moment goes with its words. Others may have been written at the same one.
  for (const [word, moment] of Object.entries(MOMENTS)) if (!(word in left)) delete left[moment];
  return Object.keys(left).length > 0 ? { ...others, [record]: left } : others;
}

const nothing: UnsavedPlans = {};

export function unsavedPlans(state = nothing, action: UnsavedPlansAction): UnsavedPlans {
  switch (action.type) {
    case PLAN_ACTIONS.UPDATE_WORKOUT:
      return write(state, `workouts/${action.workoutId}`, action.updatedValues);
    case PLAN_ACTIONS.UPDATE_WORKOUT_SET:
      return write(state, `workoutSets/${action.workoutSetId}`, action.updatedValues);
    case PLAN_ACTIONS.UPDATE_WORKOUT_SET_EXERCISE:
      return write(state, `workoutSetExercises/${action.workoutSetExerciseId}`, action.updatedValues);
    case ACTIONS.PLAN_SAVED:
      return removeSaved(state, action.record, action.values);
    case ACTIONS.UNSENT_PLANS_TAKEN_IN: {
      const records = Object.entries(action.plans) as [PlanRecord, PlanValues][];
      const plans = records.map(([record, values]) => [record, { ...values, ...state[record] }]);
      return { ...state, ...Object.fromEntries(plans) };
    }
    default:
      return state;
  }
}
