import type { RootState } from '@/app/store';
import { dayKey, type Marks, mark, noMarks, unmark } from '@/core/marks';

export const ACTIONS = {
  LOADING_TRAINING_RANGE_START: 'loading-training-range-start',
  LOADING_TRAINING_RANGE_COMPLETE: 'loading-training-range-complete',
} as const;

type Action = {
  type: typeof ACTIONS.LOADING_TRAINING_RANGE_START | typeof ACTIONS.LOADING_TRAINING_RANGE_COMPLETE;
  /** As `dayKey` names them. */
  dates: string[];
};

/** The days whose training is on its way from the server. */
export function trainingLoading(state = noMarks, action: Action): Marks {
  switch (action.type) {
    case ACTIONS.LOADING_TRAINING_RANGE_START:
      return mark(state, action.dates);
    case ACTIONS.LOADING_TRAINING_RANGE_COMPLETE:
      return unmark(state, action.dates);
    default:
      return state;
  }
}

/** Whether a day of the user's own calendar or, with an id, of an athlete's is being fetched. */
export const isDayLoading = (state: RootState, date: string, athleteId?: number | null) =>
  dayKey(date, athleteId) in state.trainingLoading;
