const ACTIONS = { ADD_LIFT_PERSONAL_RECORD_GOAL: 'add-lift-personal-record-goal' } as const;

/** A person and an exercise of the library. */
type Lift = { userId: number; exerciseId: number };

/** The weight that passes the next people at these reps. */
type Goal = { reps: number; weight: number; isMetric: boolean; numberOfPeople: number };

type Action = { type: typeof ACTIONS.ADD_LIFT_PERSONAL_RECORD_GOAL } & Goal & Lift;

/** User → exercise of the library → reps. */
type LiftGoals = Record<number, Record<number, Record<number, Omit<Goal, 'reps'>>>>;

const noGoals: LiftGoals = {};

export function liftPersonalRecordGoalLookup(state = noGoals, action: Action): LiftGoals {
  if (action.type !== ACTIONS.ADD_LIFT_PERSONAL_RECORD_GOAL) return state;
  const { userId, exerciseId, reps, weight, isMetric, numberOfPeople } = action;
  const goals = { ...state[userId]?.[exerciseId], [reps]: { weight, isMetric, numberOfPeople } };
  return { ...state, [userId]: { ...state[userId], [exerciseId]: goals } };
}

export const addLiftPersonalRecordGoal = (lift: Lift, goal: Goal) => ({
  type: ACTIONS.ADD_LIFT_PERSONAL_RECORD_GOAL,
  ...lift,
  ...goal,
});
