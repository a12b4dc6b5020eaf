import { ACTIONS as SESSION_ACTIONS } from '@/logging/openSession';

/** A set that was just logged and is better than all before. */
export type NewLiftRecord = {
  /** Of the logged exercise. */
  exerciseId: number;
  reps: number;
  weight: number;
  /** How many people the athlete has passed with it, if that is known. */
  numberOfPeople?: number;
};

export const ACTIONS = {
  NEW_LIFT_PERSONAL_RECORD: 'new-lift-personal-record',
  CELEBRATED: 'new-lift-personal-record-celebrated',
} as const;

type Action =
  | { type: typeof ACTIONS.NEW_LIFT_PERSONAL_RECORD; record: NewLiftRecord }
  | { type: typeof ACTIONS.CELEBRATED | typeof SESSION_ACTIONS.SESSION_CLOSED };

/** The record that is to be celebrated. Of several sets marked at once the last one stays. */
export function newLiftRecord(state: NewLiftRecord | null = null, action: Action): NewLiftRecord | null {
  switch (action.type) {
    case ACTIONS.NEW_LIFT_PERSONAL_RECORD:
      return action.record;
    case ACTIONS.CELEBRATED:
    case SESSION_ACTIONS.SESSION_CLOSED:
      return null;
    default:
      return state;
  }
}
