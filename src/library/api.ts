import { serverData } from '@/core/serverData';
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

export const { useFeaturedProgramsQuery } = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    /** The programs that are free for everybody. */
    featuredPrograms: query<FreeProgramRecord[], void>({ query: () => ({ path: 'v5/programs/free' }) }),
  }),
});
