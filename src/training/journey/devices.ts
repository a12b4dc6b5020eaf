import { getToday } from '@/common/weeks';
import { find } from '../lookup';
import { type ParamNumber, SETS } from '../sets';
import { isWeight, type TrainingExercise, type TrainingSession } from '../trainingTransform';
import { openApp } from './phone';

/** An app with the calendar of one athlete open: by its owner, or with an id by the coach. */
export async function openDevice(athleteId: number | null, ...start: Parameters<typeof openApp>) {
  const app = await openApp(...start);
  const device = {
    ...app,
    ...(require('@/logging/openSession') as typeof import('@/logging/openSession')),
    ...(require('@/calendar/api') as typeof import('@/calendar/api')),
    ...(require('@/core/outbox/post') as typeof import('@/core/outbox/post')),
    ...(require('@/training/saving') as typeof import('../saving')),
    ...(require('@/training/sync/replaceRecords') as typeof import('../sync/replaceRecords')),
    athleteId,
    userId: start[2].session.id,
    /** Two tabs have one login. */
    login: start[2].session.session_id,
    load: () => app.dispatch(app.getWeek(getToday(), athleteId)),
  };
  if (athleteId) app.dispatch(app.setAthleteContext(athleteId, 0));
  return device;
}

export type Device = Awaited<ReturnType<typeof openDevice>>;

/** The value that has no unit. */
export const repsOf = (exercise: TrainingExercise): ParamNumber => (isWeight(exercise, 1) ? 2 : 1);

export const loadOf = (exercise: TrainingExercise) =>
  ([1, 2] as const).find((param) => isWeight(exercise, param));

export const exercisesOf = ({ getState }: Device, session: TrainingSession) => {
  const { blockLookup, exerciseLookup } = getState().training;
  return session.blocks
    .flatMap((id) => find(blockLookup, id)?.exercises ?? [])
    .flatMap((id) => find(exerciseLookup, id) ?? []);
};

/** What stands on the calendar of the athlete. */
export function sessionsOn({ getState, athleteId }: Device) {
  const { dateLookup, contextDateLookup, sessionLookup } = getState().training;
  const days = athleteId ? contextDateLookup[athleteId] : dateLookup;
  return Object.entries(days ?? {}).flatMap(([day, ids]) =>
    ids.flatMap((id) => {
      const session = find(sessionLookup, id);
      return session ? { day, session } : [];
    }),
  );
}

/** The calendar as a device shows it, in its account's unit: to be compared with that of another device. */
export const readCalendar = (device: Device) =>
  Object.fromEntries(
    sessionsOn(device).map(({ day, session }) => [
      `${session.title} ${session.id}`,
      {
        day,
        rpe: session.rpe ?? null,
        notes: session.notes ?? '',
        exercises: exercisesOf(device, session).map((exercise) => {
          const shown = device.inUnit(exercise, device.getState().user.use_metric === true);
          return [
            exercise.id,
            exercise.title,
            exercise.notes ?? '',
            ...SETS.slice(0, exercise.instanceSetCount).map(
              (set) =>
                `${shown[`param_1_data_${set}`]} ${shown[`param_2_data_${set}`]} ${shown[`param_${set}_made`]}`,
            ),
          ];
        }),
      },
    ]),
  );
