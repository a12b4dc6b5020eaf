import { isDeepEqual } from '@/common/equality';
import { ask, askAgain } from '@/core/server/ask';
import { serverData } from '@/core/server/serverData';
import type { ProgramWorkoutReply, WorkoutReply } from '@/planning/api';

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

/** A session that everybody may add. */
export type FeaturedSessionReply = { image: string; workout: WorkoutReply };

/** A session that the person made on the own calendar. */
export type OwnSessionReply = ProgramWorkoutReply & { teamId: number };

type LibraryItem = {
  /** Exercises and circuits have no id in common. */
  id: number;
  title: string;
  /** Who made it and may change it. */
  userId: number;
  instructions: string | null;
  /** What is tracked of it, in words. */
  prescription: string;
  logo: string;
  hasVideo: boolean;
};

export type ExerciseItem = LibraryItem & {
  isCircuit: false;
  videoUrl: string | null;
  param1Type: number;
  param2Type: number;
};

export type CircuitItem = LibraryItem & {
  isCircuit: true;
  /** What its score is measured in. */
  leaderboard: number;
  /** The exercises whose videos it shows. */
  exerciseIds: number[];
};

export type ExerciseListItem = ExerciseItem | CircuitItem;

/** Whose exercises: those of the person whose calendar is in view, all or only the logged ones. */
export type ExerciseListQuery = {
  teamId?: number;
  userId?: number;
  exercisesOnly: boolean;
  completedOnly: boolean;
};

const byTitle = (a: { title: string }, b: { title: string }) =>
  a.title < b.title ? -1 : a.title > b.title ? 1 : 0;

/** The order of the items that were used lately: by title, whatever the capitals. They are few, so this takes no time. */
const byLetters = (items: ExerciseListItem[]) =>
  [...items].sort((a, b) => (a.title.toLowerCase() < b.title.toLowerCase() ? -1 : 1));

export const libraryData = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    /** The programs that are free for everybody. */
    featuredPrograms: query<FreeProgramRecord[], void>({ query: () => ({ path: 'v5/programs/free' }) }),

    featuredSessions: query<FeaturedSessionReply[], void>({
      query: () => ({ path: 'v5/contentManager/sessions' }),
    }),

    /** The sessions that the person made on the own calendar, the latest first. */
    ownSessions: query<OwnSessionReply[], void>({ query: () => ({ path: 'v5/personalCalendar/sessions' }) }),

    exerciseList: query<ExerciseListItem[], ExerciseListQuery>({
      async queryFn({ teamId, userId, exercisesOnly, completedOnly }) {
        const selection = completedOnly ? '/history' : `?teamId=${teamId}&userId=${userId}`;
        const [exercises, circuits] = await Promise.all([
          ask<ExerciseListItem[]>(`v5/users/exercises${selection}`),
          exercisesOnly ? { data: [] } : ask<ExerciseListItem[]>(`v5/users/circuits${selection}`),
        ]);
        if (!exercises.data) return { error: exercises.error };
        if (!circuits.data) return { error: circuits.error };
        return { data: [...exercises.data, ...circuits.data].sort(byTitle) };
      },
      providesTags: (_reply, _error, { completedOnly }) =>
        completedOnly ? ['Library', 'Figures'] : ['Library'],
    }),

    recentExercises: query<ExerciseListItem[], void>({
      query: () => ({ path: 'v5/users/exercises/recent' }),
      transformResponse: byLetters,
      providesTags: ['Library', 'Figures'],
    }),

    recentCircuits: query<ExerciseListItem[], void>({
      query: () => ({ path: 'v5/users/circuits/recent' }),
      transformResponse: byLetters,
      providesTags: ['Library', 'Figures'],
    }),
  }),
});

export const { useFeaturedProgramsQuery, useFeaturedSessionsQuery, useOwnSessionsQuery } = libraryData;

type ExerciseValues = Pick<ExerciseItem, 'title' | 'param1Type' | 'param2Type' | 'videoUrl' | 'instructions'>;

type CircuitValues = Pick<CircuitItem, 'title' | 'leaderboard' | 'instructions' | 'exerciseIds'>;

/** Makes a new exercise, or changes the one that is given. */
export const saveExercise = (values: ExerciseValues, exercise?: ExerciseItem) =>
  save('exercises', values, exercise);

export const saveCircuit = (values: CircuitValues, circuit?: CircuitItem) =>
  save('circuits', values, circuit);

function save<Item extends ExerciseListItem>(
  kind: 'exercises' | 'circuits',
  values: Partial<Item>,
  item?: Item,
) {
  if (!item) return askAgain<Item>(`v5/users/${kind}`, { method: 'POST', body: values, creates: true });
  // The list may have stood open since yesterday: what was not touched may be newer on the server.
  const changes = Object.entries(values).filter(
    ([name, value]) => !isDeepEqual(value, item[name as keyof Item]),
  );
  return askAgain<Item>(`v5/users/${kind}/${item.id}`, { method: 'PUT', body: Object.fromEntries(changes) });
}

/** Whether the person has no other exercise, or circuit, of that title. */
export const isTitleAvailable = (kind: 'exercises' | 'circuits', title: string) =>
  ask<{ isAvailable: boolean }>(`v5/users/${kind}/isAvailable/${encodeURIComponent(title)}`);

export const deleteItem = ({ id, isCircuit }: ExerciseListItem) =>
  askAgain(isCircuit ? `v5/users/circuits/${id}` : `v5/exercises/${id}`, { method: 'DELETE' });

const createTemplate = (path: string) =>
  askAgain<WorkoutReply>(`v5/workouts/${path}`, { method: 'POST', creates: true });

/** Makes an empty template. */
export const createWorkoutTemplate = () => createTemplate('template');

export const duplicateWorkoutTemplate = (workoutId: number) => createTemplate(`${workoutId}/duplicate`);

/** Makes a template of a session on the own calendar. The session stays there. */
export const saveAsTemplate = (workoutId: number) => createTemplate(`${workoutId}/saveAsTemplate`);

export const deleteWorkoutTemplate = (workoutId: number) =>
  askAgain(`v5/workouts/${workoutId}`, { method: 'DELETE' });

/** Puts a copy of a template or of a featured session on a day of a calendar. */
export const addWorkoutToTeam = (workoutId: number, teamId: number, date: string) =>
  askAgain(`v5/workouts/${workoutId}/addToTeam`, { method: 'POST', body: { teamId, date }, creates: true });
