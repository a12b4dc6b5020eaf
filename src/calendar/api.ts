import { authenticatedFetch } from '@/core/client';

export type PersonalProgramWorkoutReply = { programWorkout: { id: number }; savedWorkout: { id: number } };

/** An empty session on the user's own calendar. */
export const createPersonalProgramWorkout = (date: string) =>
  authenticatedFetch<PersonalProgramWorkoutReply>('v5/programWorkouts/personal', {
    method: 'POST',
    body: JSON.stringify({ date }),
  });

/** The later sessions that are to move along with one that moves to this day, in the order to send them. */
export const getFutureSessionsToReschedule = (savedWorkoutId: number, date: string) =>
  authenticatedFetch<{ savedWorkoutId: number; dateRescheduled: string }[]>(
    `v5/savedWorkouts/${savedWorkoutId}/futureSessionsToReschedule?dateRescheduled=${date}`,
  );
