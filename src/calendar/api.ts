import { authenticatedFetch } from '@/core/client';

export type PersonalProgramWorkoutReply = { programWorkout: { id: number }; savedWorkout: { id: number } };

/** An empty session on the user's own calendar. */
export const createPersonalProgramWorkout = (date: string) =>
  authenticatedFetch<PersonalProgramWorkoutReply>('v5/programWorkouts/personal', {
    method: 'POST',
    body: JSON.stringify({ date }),
  });
