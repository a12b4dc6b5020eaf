import { combineReducers } from '@reduxjs/toolkit';
import type { RootState } from '@/app/store';
import { dayKey, type Marks, mark, noMarks, unmark } from '@/core/marks';

export const ACTIONS = {
  LOADING_TRAINING_RANGE_START: 'loading-training-range-start',
  LOADING_TRAINING_RANGE_COMPLETE: 'loading-training-range-complete',
  START_FEED_ITEMS_LOADING: 'start-feed-items-loading',
  END_FEED_ITEMS_LOADING: 'end-feed-items-loading',
} as const;

type Action =
  | {
      type: typeof ACTIONS.LOADING_TRAINING_RANGE_START | typeof ACTIONS.LOADING_TRAINING_RANGE_COMPLETE;
      /** As `dayKey` names them. */
      dates: string[];
    }
  | { type: typeof ACTIONS.START_FEED_ITEMS_LOADING | typeof ACTIONS.END_FEED_ITEMS_LOADING; ids: number[] };

function days(state = noMarks, action: Action): Marks {
  switch (action.type) {
    case ACTIONS.LOADING_TRAINING_RANGE_START:
      return mark(state, action.dates);
    case ACTIONS.LOADING_TRAINING_RANGE_COMPLETE:
      return unmark(state, action.dates);
    default:
      return state;
  }
}

/** By program workout. */
function feedItems(state = noMarks, action: Action): Marks {
  switch (action.type) {
    case ACTIONS.START_FEED_ITEMS_LOADING:
      return mark(state, action.ids);
    case ACTIONS.END_FEED_ITEMS_LOADING:
      return unmark(state, action.ids);
    default:
      return state;
  }
}

/** Which training is on its way from the server. */
export const trainingLoading = combineReducers({ days, feedItems });

/** Whether a day of the user's own calendar or, with an id, of an athlete's is being fetched. */
export const isDayLoading = (state: RootState, date: string, athleteId?: number | null) =>
  dayKey(date, athleteId) in state.trainingLoading.days;

export const areFeedItemsLoading = (state: RootState, programWorkoutId: number) =>
  programWorkoutId in state.trainingLoading.feedItems;
