import { authenticatedFetch } from '@/core/client';
import type { ProgramWorkoutReply } from '@/programming/api';

export type FreeProgramRecord = {
  /** The program's own calendar. */
  teamId: number;
  title: string;
  lengthWeeks: number;
  logo: string | null;
  teamDifficulty: string | null;
  description: string | null;
  /** The sessions of its first week. */
  programWorkouts: ProgramWorkoutReply[];
};

export const getVantorixFeaturedPrograms = () => authenticatedFetch<FreeProgramRecord[]>('v5/programs/free');
