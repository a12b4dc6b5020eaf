import type { AppDispatch, RootState } from '@/app/store';

type Thunk<Result> = (dispatch: AppDispatch, getState: () => RootState) => Result;

export declare function getToday(): Thunk<void>;
export declare function getDay(date: Date | string): Thunk<void>;
export declare function getTodayForAthlete(athleteId: number): Thunk<void>;
export declare function getDayForAthlete(date: Date | string, athleteId: number): Thunk<Promise<void>>;
export declare function getWeek(weekOffset?: number): Thunk<void>;
export declare function refreshWeek(weekOffset?: number): Thunk<void>;
export declare function getWeeks(): Thunk<void>;
export declare function getWeekForAthlete(weekOffset: number | undefined, athleteId: number): Thunk<void>;
export declare function refreshWeekForAthlete(weekOffset: number | undefined, athleteId: number): Thunk<void>;
export declare function getWeeksForAthlete(weekOffset: number, athleteId: number): Thunk<void>;
export declare function getProgramsInRange(
  startDate: string,
  endDate: string,
  dates: string[],
  refresh?: boolean,
  athleteId?: number | null,
): Thunk<Promise<void>>;
export declare function getProgramWorkout(
  date: string,
  teamId: number,
  programWorkoutId: number,
  athleteId?: number | null,
  onError?: (status: number | undefined) => void,
): Thunk<Promise<void>>;
