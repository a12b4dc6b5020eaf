/*
 * Drives the planning routes over HTTP as different people and checks what each of them then sees.
 * The tests get their world from testProgramming, which adds two readers to the shared training
 * fixture: one for a team's planning calendar, one for a person's own training calendar. A test
 * changes something as one person and reads it back through either view, so a session can be
 * present in the first and absent from the second. Steps within a test build on each other and
 * can't be reordered.
 */
import type { ProgramWorkoutReply } from '@/planning/api';
import type { ProgramWorkoutPayload } from '@/training/api';
import { addSession } from '../demo/planning.ts';
import { addDays } from '../rules/dates.ts';
import { testTraining } from '../testTraining.ts';

const MONDAY = '2025-03-03';
/**
 * Offsets count from 0, so day(4) is 2025-03-07.
 */
const day = (offset: number) => addDays(MONDAY, offset);

function testProgramming() {
  const training = testTraining();
  const { as, team } = training;
  // Both readers share this range, 2025-03-03 to 2025-03-16. A session dated outside it could be
  // missing from a result for that reason alone.
  const range = `startDate=${day(0)}&endDate=${day(13)}`;
  const planned = async (userId: number, teamId = team) => {
    const { body } = await as(userId).get(`v5/calendars/teams/${teamId}?${range}`);
    return body.programWorkouts as ProgramWorkoutReply[];
  };
  const calendarOf = async (userId: number) => {
    const { body } = await as(userId).get(`3.0/athlete/programworkout/range?${range}`);
    return body as ProgramWorkoutPayload[];
  };
  return { ...training, planned, calendarOf };
}

test('a coach writes a session, publishes it and cannot take it back once it was logged', async () => {
  const { as, coach, ana, team, planned, calendarOf } = testProgramming();
  const { body: created } = await as(coach).post('v5/programWorkouts', { date: day(1), teamId: team });
  expect(created).toEqual({
    id: expect.any(Number),
    date: day(1),
    isSubscription: false,
    published: false,
    teamTitle: 'Varsity',
    teamLogo: '',
    workout: { id: expect.any(Number), title: '', instruction: '', workoutSets: [] },
  });
  await as(coach).put(`v5/workouts/${created.workout.id}`, { title: 'Lower' });
  expect(await calendarOf(ana)).toEqual([]);
  // The refusal is a 404, and the session stays a draft until the coach publishes it in the next
  // step.
  expect((await as(ana).put('v5/programWorkouts/publish', [created.id])).status).toBe(404);
  await as(coach).put('v5/programWorkouts/publish', [created.id]);

  const [payload] = await calendarOf(ana);
  expect(payload).toMatchObject({ id: created.id, workout_title: 'Lower' });
  await as(coach).put(`v5/programWorkouts/${created.id}/unpublish`);
  expect(await calendarOf(ana)).toEqual([]);
  await as(coach).put('v5/programWorkouts/publish', [created.id]);

  const logged = `v5/programWorkouts/${created.id}/hasBeenLogged`;
  expect((await as(coach).get(logged)).body).toEqual({ hasBeenLogged: false });
  // This id was read before the session was unpublished and published again, so logging with it
  // also relies on the saved workout keeping its id through that round trip.
  const { id } = payload.summarizedSavedWorkout.saved_workout;
  await as(ana).put(`1.0/athlete/savedworkout/${id}`, { completed: '1' });
  expect((await as(coach).get(logged)).body).toEqual({ hasBeenLogged: true });
  expect((await as(coach).put(`v5/programWorkouts/${created.id}/unpublish`)).status).toBe(409);

  // Athletes who have done it keep the day, the others go along.
  await as(coach).put(`v5/programWorkouts/${created.id}`, { date: day(4) });
  // The session moves from 2025-03-04 to 2025-03-07, while date_rescheduled holds the day on which
  // it was logged.
  expect(await calendarOf(ana)).toMatchObject([
    { date: day(4), summarizedSavedWorkout: { saved_workout: { date_rescheduled: day(1) } } },
  ]);
  // Unlike unpublishing, deleting goes through although the session was logged, and it disappears
  // from both views.
  await as(coach).delete(`v5/programWorkouts/${created.id}`);
  expect(await planned(coach)).toEqual([]);
  expect(await calendarOf(ana)).toEqual([]);
});

test('a pasted session is one of its own, with all it prescribes and nothing logged', async () => {
  const { as, db, coach, ana, kai, stranger, team, squats, planned, calendarOf, ownCalendar } =
    testProgramming();
  const source = addSession(db, team, day(0), squats);
  const paste = (person: number, teamId: number, isPublished: boolean) =>
    as(person).post(`v5/programWorkouts/${source}/paste`, { teamId, date: day(0), isPublished });

  // Logging comes before pasting: otherwise an empty log in the copy would prove nothing.
  const [{ summarizedSavedWorkout: original }] = await calendarOf(ana);
  await as(ana).put(`1.0/athlete/savedworkout/${original.saved_workout.id}`, {
    completed: '1',
    notes: 'Done',
  });
  // The target here is the person's own calendar, so the source is what is refused. In the next
  // two the source is fine, as the later paste shows, and the target is refused.
  expect((await paste(stranger, ownCalendar(stranger), true)).status).toBe(404);
  expect((await paste(ana, team, true)).status).toBe(404);
  expect((await paste(ana, ownCalendar(kai), true)).status).toBe(404);

  await paste(ana, ownCalendar(ana), true);
  // Source and copy share a date, so only the id tells them apart.
  const copy = (await calendarOf(ana)).find(({ id }) => id !== source);
  expect(copy).toMatchObject({
    personal_cal: true,
    workout_title: 'Lower',
    summarizedSavedWorkout: {
      saved_workout: {
        completed: 0,
        notes: null,
        workoutSets: [{ workoutSetExercises: [{ param_count: 3, param_2_data_3: 135 }] }],
      },
    },
  });
  // With a shared workout, an edit addressed by workout id would change both sessions.
  expect(copy?.summarizedSavedWorkout.workout.id).not.toBe(original.workout.id);

  await paste(coach, team, false);
  // The array must match in length, so this also shows that the copy on the athlete's calendar
  // stays out of the team's.
  expect(await planned(coach)).toMatchObject([
    { published: true },
    { published: false, workout: { title: 'Lower' } },
  ]);

  // Coaches plan for themselves, too.
  const own = { teamId: ownCalendar(coach), date: day(0) };
  // The same body serves both calls, so pasting has to work without isPublished, too.
  const { body: draft } = await as(coach).post('v5/programWorkouts', own);
  expect((await as(coach).post(`v5/programWorkouts/${draft.id}/paste`, own)).status).toBe(200);
});

test('calendars are open to those who plan on them', async () => {
  const { as, coach, ana, otherCoach, team, ownCalendar } = testProgramming();
  const status = async (person: number, teamId: number) =>
    (await as(person).get(`v5/calendars/teams/${teamId}/subscriptions?startDate=${day(0)}&endDate=${day(6)}`))
      .status;
  expect(await status(coach, team)).toBe(200);
  expect(await status(ana, ownCalendar(ana))).toBe(200);
  expect(await status(ana, team)).toBe(404);
  expect(await status(otherCoach, team)).toBe(404);
  // Coaching someone's team does not open that person's own calendar.
  expect(await status(coach, ownCalendar(ana))).toBe(404);
});
