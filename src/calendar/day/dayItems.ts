import type { RootState } from '@/app/store';
import type { ProgramWorkoutRecord } from '@/planning/template';
import { isSessionComplete } from '@/training/completion';
import { find } from '@/training/lookup';
import { type PersonalCalendar, selectOpenCalendar } from '@/training/openCalendar';
import { isOnOwnCalendar } from '@/training/saving';

export const TRAINING_SOURCE_TYPES = {
  /** A program workout that no session on the calendar stands for. */
  TEMPLATE: 'template',
  INSTANCE: 'instance',
} as const;

export type MergedTrainingItem =
  | {
      type: typeof TRAINING_SOURCE_TYPES.INSTANCE;
      id: number;
      title: string;
      isOnOwnCalendar: boolean;
      isLocalToDevice: boolean;
    }
  | { type: typeof TRAINING_SOURCE_TYPES.TEMPLATE; id: number; title: string };

const NONE: never[] = [];

/** Nothing for a day that was never loaded. */
export const selectSessionsOfDay = (
  { training }: RootState,
  date: string,
  athleteId?: number,
): readonly number[] | undefined =>
  athleteId ? training.contextDateLookup[athleteId]?.[date] : training.dateLookup[date];

/** Nothing for a day that was never loaded. */
export const selectProgramWorkoutsOfDay = (
  { template }: RootState,
  date: string,
  teamId?: number,
): ProgramWorkoutRecord[] | undefined =>
  teamId === undefined ? undefined : template.programWorkoutDateLookup[teamId]?.[date];

/**
 * Whether the athlete has moved a planned session to another day. If that day is loaded without it, the session is gone, and
 * its plan shows on its own day again.
 */
function isElsewhere(state: RootState, { id, published }: ProgramWorkoutRecord, athleteId?: number) {
  const { programWorkoutToSessionLookup, sessionLookup } = state.training;
  const session = find(sessionLookup, programWorkoutToSessionLookup[athleteId ?? 0]?.[id]);
  if (!session || session.dateString === session.prescribedDateString) return false;
  return selectSessionsOfDay(state, session.dateString, athleteId)?.includes(session.id) ?? published;
}

/**
 * What one person has on a day, in the order of the list: each session once, and the program workouts
 * that have none. Cards and date tabs both count from here, so that they cannot disagree.
 */
export function selectDayItems(state: RootState, date: string, calendar: PersonalCalendar) {
  const { training, template, user } = state;
  // The filter is the user's own; a coach sees all that an athlete has.
  const hiddenTeams: readonly number[] = calendar.athleteId ? NONE : training.filtered;

  const items: MergedTrainingItem[] = [];
  const sessionIds = selectSessionsOfDay(state, date, calendar.athleteId);
  // Which of the plans have a session is not known yet.
  if (!sessionIds) return items;

  const withSession = new Set<number>();
  for (const id of sessionIds) {
    const session = find(training.sessionLookup, id);
    if (!session) continue;
    withSession.add(session.programWorkoutId);
    if (hiddenTeams.includes(session.teamId)) continue;
    items.push({
      type: TRAINING_SOURCE_TYPES.INSTANCE,
      id,
      title: session.title,
      isOnOwnCalendar: isOnOwnCalendar(session, user),
      isLocalToDevice: session.isLocalToDevice === true,
    });
  }

  for (const plan of selectProgramWorkoutsOfDay(state, date, calendar.teamId) ?? NONE) {
    const { id, teamId, workout } = plan;
    if (withSession.has(id) || hiddenTeams.includes(teamId)) continue;
    if (isElsewhere(state, plan, calendar.athleteId)) continue;
    items.push({
      type: TRAINING_SOURCE_TYPES.TEMPLATE,
      id,
      title: template.workoutLookup[workout]?.title ?? '',
    });
  }

  const rank = (item: MergedTrainingItem) => {
    if (item.type === TRAINING_SOURCE_TYPES.TEMPLATE) return 2;
    if (item.isLocalToDevice) return 0;
    return item.isOnOwnCalendar ? 1 : 2;
  };
  return items.sort(
    (a, b) => rank(a) - rank(b) || compareTexts(a.title.toUpperCase(), b.title.toUpperCase()),
  );
}

const compareTexts = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0);

/** Whether a day of the open calendar was ever loaded. If not, it may well hold training. */
export function isDayKnown(state: RootState, date: string) {
  const { teamId, athleteId, isTeam } = selectOpenCalendar(state);
  const loaded = isTeam
    ? selectProgramWorkoutsOfDay(state, date, teamId)
    : selectSessionsOfDay(state, date, athleteId);
  return loaded !== undefined;
}

export type DayCounts = {
  completedSessions: number;
  unpublishedSessions: number;
  uncompletedSessions: number;
};

/** What the date tab of a day shows, on the calendar that is open. */
export function selectDayCounts(state: RootState, date: string): DayCounts {
  const { training, template } = state;
  const { isTeam, ...calendar } = selectOpenCalendar(state);
  const counts = { completedSessions: 0, unpublishedSessions: 0, uncompletedSessions: 0 };

  const countProgramWorkout = (id: number) => {
    const isUnpublished = template.programWorkoutLookup[id]?.published === false;
    counts[isUnpublished ? 'unpublishedSessions' : 'uncompletedSessions'] += 1;
  };

  if (isTeam) {
    for (const { id } of selectProgramWorkoutsOfDay(state, date, calendar.teamId) ?? NONE) {
      countProgramWorkout(id);
    }
    return counts;
  }
  for (const item of selectDayItems(state, date, calendar)) {
    if (item.type === TRAINING_SOURCE_TYPES.TEMPLATE) {
      countProgramWorkout(item.id);
      continue;
    }
    const session = find(training.sessionLookup, item.id);
    const isDone = session && isSessionComplete(session, training.blockLookup, training.exerciseLookup);
    counts[isDone ? 'completedSessions' : 'uncompletedSessions'] += 1;
  }
  return counts;
}
