import { firstFrame } from '@/core/device/firstFrame';
import { tzName } from '@/core/device/timeZone';
import { ask, askAgain } from '@/core/server/ask';
import { serverData } from '@/core/server/serverData';
import type { ProgramWorkoutPayload } from '@/training/api';

export type PersonalProgramWorkoutReply = { programWorkout: { id: number }; savedWorkout: { id: number } };

/** An empty session on the user's own calendar. */
export const createPersonalProgramWorkout = (date: string) =>
  askAgain<PersonalProgramWorkoutReply>('v5/programWorkouts/personal', {
    method: 'POST',
    body: { date },
    creates: true,
  });

/**
 * The later sessions that are to move along with one that moves to this day, in the order to send them. `enteredAt` is when
 * the person chose so: sessions that were moved by themselves since then are left out.
 */
export const getFutureSessionsToReschedule = (savedWorkoutId: number, date: string, enteredAt?: number) =>
  ask<{ savedWorkoutId: number; dateRescheduled: string }[]>(
    `v5/savedWorkouts/${savedWorkoutId}/futureSessionsToReschedule?dateRescheduled=${date}${
      enteredAt === undefined ? '' : `&enteredAt=${enteredAt}`
    }`,
  );

/** One session as it now stands, in a list of its own. */
export const fetchSessionById = (sessionId: number) =>
  ask<ProgramWorkoutPayload[]>(`3.0/athlete/savedWorkout/${sessionId}`);

const remove = (path: string) => askAgain(path, { method: 'DELETE' });

export const removeCircuitFromPersonalCalendarWorkout = (workoutSetId: number) =>
  remove(`v5/personalCalendar/workoutSets/${workoutSetId}`);

export const removeExerciseFromPersonalCalendarWorkout = (workoutSetExerciseId: number) =>
  remove(`v5/personalCalendar/workoutSetExercises/${workoutSetExerciseId}`);

export const removeAddedExerciseFromSession = (exerciseId: number) =>
  remove(`v5/savedWorkoutSetExercises/${exerciseId}/removeAddedExercise`);

/** Weeks in a row with a logged session. */
export type StreakSummary = {
  currentStreakLengthWeeks: number;
  longestStreakLengthWeeks: number;
  /** 0 to 1. */
  currentToLongestStreakRatio: number;
  hasLoggedSessionInCurrentWeek: boolean;
};

export const { useStreaksSummaryQuery } = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    streaksSummary: query<StreakSummary, void>({
      async queryFn() {
        await firstFrame();
        return ask<StreakSummary>(`v5/sessions/streaks/summary?${tzName()}`);
      },
      providesTags: ['Figures'],
    }),
  }),
});

/** What somebody ate on a day, "YYYY-MM-DD", in whole kilocalories and grams. */
type NutritionReport = {
  date: string;
  protein: number;
  totalFat: number;
  carbohydrates: number;
  calories: number;
};

export const createOrUpdateUserNutrition = (userId: number, report: NutritionReport) =>
  ask(`v5/calendars/athletes/${userId}/nutrition`, {
    method: 'POST',
    body: report,
  });

/** Puts a program on a calendar from a day on. */
export const addProgramToCalendar = (fromCalendarId: number, toCalendarId: number, startDate: string) =>
  askAgain('v5/addProgramToCalendar', {
    method: 'POST',
    body: { fromCalendarId, toCalendarId, startDate },
    creates: true,
  });

/** A program that the user has joined and not put on the own calendar; without `teamId` there is none. */
export type NewProgramRecord = {
  teamId: number;
  teamName: string;
  coachFullName: string;
  teamLogo: string | null;
  /** Whole weeks. */
  duration: number;
};

export const fetchNewProgram = () => ask<NewProgramRecord | { teamId?: undefined }>('v5/programs/new');
