import { combineReducers } from '@reduxjs/toolkit';
import { Dimensions, type ImageSourcePropType } from 'react-native';
import type { AppDispatch, RootState } from '@/app/store';
import type { TrainingBlock, TrainingExercise, TrainingSession } from '@/training/trainingTransform';
import { setFeedback, userFeedback } from './feedback';

export const ACTIONS = {
  KEYBOARD_DEPLOYED: 'keyboard-deployed',
  KEYBOARD_DISMISSED: 'keyboard-dismissed',
  IMAGE_SET: 'image-set',
  SET_DATE: 'set-training-view-date',
  SET_VISIBLE: 'set-training-view-visible-date',
  SET_ALL_DATE: 'set-training-view-all-dates',
  SET_CURRENT_SESSION: 'set-training-view-session',
  SET_VALUE_TO_MODIFY: 'set-training-view-value-to-modify',
  CLEAR_VALUE_TO_MODIFY: 'clear-training-view-value-to-modify',
  APP_VERSION_CHANGE: 'app-version-change',
  SET_CURRENT_LOGGING_TAB: 'set-logging-view-current-tab',
  RESET_ALL: 'RESET_ALL',
  SHOW_LEADERBOARD_FILTER_PICKER: 'show-leaderboard-filter-picker',
  HIDE_LEADERBOARD_FILTER_PICKER: 'hide-leaderboard-filter-picker',
  CLEAR_CURRENT_EXERCISE: 'clear-logging-view-exercise',
  SET_CURRENT_EXERCISE: 'set-logging-view-exercise',
  SET_NUMBERS_EXERCISE: 'set-numbers-exercise',
  SET_NEW_THREAD_INDICATOR: 'set-new-thread-indicator',
  CLEAR_NEW_THREAD_INDICATOR: 'clear-new-thread-indicator',
  SET_COMPLIANCE_MODE: 'set-compliance-mode',
  SET_TRAINING_VIEW_WIDTH: 'set-training-view-width',
  SET_STATUS_VISIBILITY: 'set-status-visibility',
} as const;

/** The set value or block score being edited, or the set being marked done without the keypad. */
export type InputObject = {
  object: TrainingExercise | TrainingBlock;
  hideKeyboard?: boolean;
  /** The field written, such as `param_1_data_3`, or "leaderboardValue". */
  key?: string;
  type?: number;
  leaderboard?: boolean;
  partnerKey?: string;
  madeKey?: string;
  paramNum?: 1 | 2;
  /** The set's index, from 0. */
  paramIndex?: number;
};

/** Which week and day the calendar shows, and what the logging screen is on. */
export type TrainingView = {
  currentSession: TrainingSession | null;
  currentBlock: number | null;
  currentLoggingTab: number;
  /** Logging pages ahead of the first block. */
  instructionOffset?: number;
  /** Week of the selected day, counted from the current one. */
  displayedOffset: number;
  /** Week of the week bar. */
  weekOffset: number;
  selectedDate: Date;
  visibleDate: Date;
  inputObject?: InputObject | null;
  currentExercise: TrainingExercise | null;
  /** Whose calendar the session was opened from; null for the own one. */
  currentUserId: number | null;
};

type Picker = {
  pickerData: unknown[] | null;
  pickerSelected: unknown;
  pickerCallback: ((choice: never) => void) | null;
  pickerTitle: string | null;
};

type Action =
  | { type: typeof ACTIONS.KEYBOARD_DEPLOYED; scrollTo: number }
  | { type: typeof ACTIONS.KEYBOARD_DISMISSED }
  | { type: typeof ACTIONS.IMAGE_SET; source: ImageSourcePropType | null }
  | { type: typeof ACTIONS.SET_DATE; offset: number; date: Date }
  | { type: typeof ACTIONS.SET_VISIBLE; offset: number; date: Date }
  | { type: typeof ACTIONS.SET_ALL_DATE; offset: number; date: Date }
  | {
      type: typeof ACTIONS.SET_CURRENT_SESSION;
      currentSession: TrainingSession | null;
      index: number;
      instructionOffset: number;
      currentBlock: number;
      currentUserId?: number | null;
    }
  | { type: typeof ACTIONS.SET_VALUE_TO_MODIFY; inputObject: InputObject }
  | { type: typeof ACTIONS.CLEAR_VALUE_TO_MODIFY }
  | { type: typeof ACTIONS.APP_VERSION_CHANGE; appVersion: string }
  | { type: typeof ACTIONS.SET_CURRENT_LOGGING_TAB; index: number; instructionOffset: number }
  | ({ type: typeof ACTIONS.SHOW_LEADERBOARD_FILTER_PICKER } & Picker)
  | { type: typeof ACTIONS.HIDE_LEADERBOARD_FILTER_PICKER }
  | { type: typeof ACTIONS.CLEAR_CURRENT_EXERCISE }
  | { type: typeof ACTIONS.SET_CURRENT_EXERCISE; currentExercise: TrainingExercise }
  | { type: typeof ACTIONS.SET_NUMBERS_EXERCISE; exercise: object }
  | { type: typeof ACTIONS.SET_NEW_THREAD_INDICATOR }
  | { type: typeof ACTIONS.CLEAR_NEW_THREAD_INDICATOR }
  | { type: typeof ACTIONS.SET_COMPLIANCE_MODE; on: boolean }
  | { type: typeof ACTIONS.SET_TRAINING_VIEW_WIDTH; width: number }
  | { type: typeof ACTIONS.SET_STATUS_VISIBILITY; visible: boolean }
  | { type: typeof ACTIONS.RESET_ALL };

const today = (): TrainingView => ({
  currentSession: null,
  currentBlock: null,
  currentLoggingTab: 0,
  displayedOffset: 0,
  weekOffset: 0,
  selectedDate: new Date(),
  visibleDate: new Date(),
  currentExercise: null,
  currentUserId: null,
});

function trainingView(state: TrainingView = today(), action: Action): TrainingView {
  switch (action.type) {
    case ACTIONS.SET_DATE:
      return { ...state, displayedOffset: action.offset, selectedDate: action.date };
    case ACTIONS.SET_VISIBLE:
      return { ...state, weekOffset: action.offset, visibleDate: action.date };
    case ACTIONS.SET_ALL_DATE:
      return {
        ...state,
        displayedOffset: action.offset,
        weekOffset: action.offset,
        selectedDate: action.date,
        visibleDate: action.date,
      };
    case ACTIONS.SET_CURRENT_SESSION:
      return {
        ...state,
        currentSession: action.currentSession,
        currentBlock: action.currentBlock,
        currentLoggingTab: action.index,
        instructionOffset: action.instructionOffset,
        currentUserId: action.currentUserId ?? null,
      };
    case ACTIONS.SET_CURRENT_LOGGING_TAB:
      return {
        ...state,
        currentLoggingTab: action.index,
        currentBlock: action.index - action.instructionOffset,
        instructionOffset: action.instructionOffset,
      };
    case ACTIONS.SET_VALUE_TO_MODIFY:
      return { ...state, inputObject: action.inputObject };
    case ACTIONS.CLEAR_VALUE_TO_MODIFY:
      return { ...state, inputObject: null };
    case ACTIONS.SET_CURRENT_EXERCISE:
      return { ...state, currentExercise: action.currentExercise };
    case ACTIONS.CLEAR_CURRENT_EXERCISE:
      return { ...state, currentExercise: null };
    case ACTIONS.RESET_ALL:
      return today();
    default:
      return state;
  }
}

function trainingViewWidth(state = Dimensions.get('window').width, action: Action) {
  return action.type === ACTIONS.SET_TRAINING_VIEW_WIDTH ? action.width : state;
}

function showKeyboardReducer(state = false, action: Action) {
  if (action.type === ACTIONS.KEYBOARD_DEPLOYED) return true;
  return action.type === ACTIONS.KEYBOARD_DISMISSED ? false : state;
}

function scrollTo(state = 0, action: Action) {
  return action.type === ACTIONS.KEYBOARD_DEPLOYED ? action.scrollTo : state;
}

function imageSource(state: ImageSourcePropType | null = null, action: Action) {
  if (action.type === ACTIONS.IMAGE_SET) return action.source;
  return action.type === ACTIONS.RESET_ALL ? null : state;
}

const noVersion: { appVersion: string | null } = { appVersion: null };

function versionInfo(state = noVersion, action: Action) {
  return action.type === ACTIONS.APP_VERSION_CHANGE ? { ...state, appVersion: action.appVersion } : state;
}

const noPicker: Picker & { showPicker: boolean } = {
  showPicker: false,
  pickerData: null,
  pickerSelected: null,
  pickerCallback: null,
  pickerTitle: null,
};

function showLeaderboardFilterPicker(state = noPicker, action: Action) {
  switch (action.type) {
    case ACTIONS.SHOW_LEADERBOARD_FILTER_PICKER: {
      const { type, ...picker } = action;
      return { showPicker: true, ...picker };
    }
    case ACTIONS.HIDE_LEADERBOARD_FILTER_PICKER:
      return noPicker;
    default:
      return state;
  }
}

function numbers(state: object | null = null, action: Action) {
  return action.type === ACTIONS.SET_NUMBERS_EXERCISE ? action.exercise : state;
}

function newThreadIndicator(state = false, action: Action) {
  if (action.type === ACTIONS.SET_NEW_THREAD_INDICATOR) return true;
  return action.type === ACTIONS.CLEAR_NEW_THREAD_INDICATOR ? false : state;
}

function complianceMode(state = false, action: Action) {
  return action.type === ACTIONS.SET_COMPLIANCE_MODE ? action.on : state;
}

function statusVisible(state = true, action: Action) {
  return action.type === ACTIONS.SET_STATUS_VISIBILITY ? action.visible : state;
}

/** View state that several screens share and no server owns. */
export const ui = combineReducers({
  trainingView,
  trainingViewWidth,
  userFeedback,
  showKeyboard: showKeyboardReducer,
  scrollTo,
  imageSource,
  versionInfo,
  showLeaderboardFilterPicker,
  numbers,
  newThreadIndicator,
  complianceMode,
  statusVisible,
});

export const showKeyboard = (scrollTo: number) => ({ type: ACTIONS.KEYBOARD_DEPLOYED, scrollTo });
export const hideKeyboard = () => ({ type: ACTIONS.KEYBOARD_DISMISSED });
export const setImage = (source: ImageSourcePropType | null) => ({ type: ACTIONS.IMAGE_SET, source });

export const setDate = (offset: number, date: Date) => ({ type: ACTIONS.SET_DATE, offset, date });
export const setVisibleDate = (offset: number, date: Date) => ({ type: ACTIONS.SET_VISIBLE, offset, date });

/** Moves the week bar and the selected day together. To jump to a date, use `goToDate`. */
export const resetDate = (offset: number, date: Date) => ({ type: ACTIONS.SET_ALL_DATE, offset, date });

/** Opens a session in logging, as seen from the calendar that is shown. */
export const setCurrentSession =
  (session: TrainingSession | null, currentBlock = 0, instructionOffset = 0) =>
  (dispatch: AppDispatch, getState: () => RootState) =>
    dispatch({
      type: ACTIONS.SET_CURRENT_SESSION,
      currentSession: session,
      index: currentBlock + instructionOffset,
      instructionOffset,
      currentBlock,
      currentUserId: getState().coachContext.context.id,
    });

export const setCurrentLoggingTab = (index: number, instructionOffset = 0) => ({
  type: ACTIONS.SET_CURRENT_LOGGING_TAB,
  index,
  instructionOffset,
});

export const setValueToModify = (
  object: InputObject['object'],
  key: string,
  type: number,
  leaderboard?: boolean,
  partnerKey?: string,
  madeKey?: string,
  paramNum?: 1 | 2,
  paramIndex?: number,
) => ({
  type: ACTIONS.SET_VALUE_TO_MODIFY,
  inputObject: {
    object,
    key,
    type,
    leaderboard,
    partnerKey,
    madeKey,
    paramNum,
    paramIndex,
    hideKeyboard: false,
  },
});

export const setValueWithoutKeyboard = (object: InputObject['object']) => ({
  type: ACTIONS.SET_VALUE_TO_MODIFY,
  inputObject: { object, hideKeyboard: true },
});

export const clearValueToModify = () => ({ type: ACTIONS.CLEAR_VALUE_TO_MODIFY });

export const setCurrentExercise = (currentExercise: TrainingExercise) => ({
  type: ACTIONS.SET_CURRENT_EXERCISE,
  currentExercise,
});
export const clearCurrentExercise = () => ({ type: ACTIONS.CLEAR_CURRENT_EXERCISE });
export const setCurrentNumbersExercise = (exercise: object) => ({
  type: ACTIONS.SET_NUMBERS_EXERCISE,
  exercise,
});

export const setAppVersion = (appVersion: string) => ({ type: ACTIONS.APP_VERSION_CHANGE, appVersion });

export const showLeaderboardFilter = (
  pickerData: Picker['pickerData'],
  pickerSelected: unknown,
  pickerCallback: Picker['pickerCallback'],
  pickerTitle: string,
) => ({
  type: ACTIONS.SHOW_LEADERBOARD_FILTER_PICKER,
  pickerData,
  pickerSelected,
  pickerCallback,
  pickerTitle,
});
export const hideLeaderboardFilter = () => ({ type: ACTIONS.HIDE_LEADERBOARD_FILTER_PICKER });

export const setNewThreadIndicator = () => ({ type: ACTIONS.SET_NEW_THREAD_INDICATOR });
export const clearNewThreadIndicator = () => ({ type: ACTIONS.CLEAR_NEW_THREAD_INDICATOR });

/** A read-only session is shown; the user is told why nothing can be logged. */
export const setComplianceMode =
  (on = false) =>
  (dispatch: AppDispatch) => {
    if (on) {
      dispatch(
        setFeedback(
          'Compliance Mode',
          'This session is read-only. Perform the following training even though logging is disabled.',
          'custom',
          null,
          { backgroundColor: 'black' },
        ),
      );
    }
    dispatch({ type: ACTIONS.SET_COMPLIANCE_MODE, on });
  };

export const setTrainingViewWidth = (width: number) => ({ type: ACTIONS.SET_TRAINING_VIEW_WIDTH, width });
export const setStatusVisibility = (visible: boolean) => ({ type: ACTIONS.SET_STATUS_VISIBILITY, visible });
