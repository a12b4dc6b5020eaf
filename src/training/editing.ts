import type { AppDispatch, RootState } from '@/app/store';
import type { TrainingBlock, TrainingExercise, TrainingSession } from './trainingTransform';

type Thunk<Result> = (dispatch: AppDispatch, getState: () => RootState) => Result;

export declare function updateExerciseAction(
  exercise: TrainingExercise,
  completed?: boolean,
): Thunk<Promise<void>>;
export declare function updateExerciseAndBlock(
  exercise: TrainingExercise,
  block: TrainingBlock,
): Thunk<Promise<void>>;
export declare function saveExerciseOnPersonalCalendar(exercise: TrainingExercise): Thunk<Promise<void>>;
export declare function updateBlock(block: TrainingBlock): Thunk<void>;
export declare function setLeaderboardValue(
  block: TrainingBlock,
  score: string | number | null,
  rx: 0 | 1,
): Thunk<void>;
export declare function updateSession(session: TrainingSession): Thunk<void>;
export declare function setStartTime(session: TrainingSession): Thunk<void>;
export declare function resetStartTime(session: TrainingSession): Thunk<void>;
export declare function updateExerciseView(exercise: TrainingExercise): Thunk<void>;
export declare function onExerciseUpdateCallback(exercise: TrainingExercise): Thunk<void>;
export declare function onBlockUpdate(block: TrainingBlock): Thunk<void>;
export declare function sessionValueChanged(session: TrainingSession): Thunk<void>;
export declare function setSurveyData(
  surveyId: number,
  sessionId: number,
  questionId: number,
  answerId: number,
): Thunk<void>;
