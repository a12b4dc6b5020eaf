/*
 * Sends requests to the planning routes as different people and checks what becomes of a session
 * on its way between personal calendars, templates and a team's calendar. Each test sets up its
 * own people and dates with testTraining, then feeds ids from one reply into the next request, so
 * the calls depend on their order. Results are mostly read back through the listing routes, which
 * shows what a user would see after the change.
 */
import type { WorkoutReply } from '@/planning/api';
import type { ProgramWorkoutPayload } from '@/training/api';
import { addSession, addWorkout } from '../demo/planning.ts';
import { addDays } from '../rules/dates.ts';
import { testTraining } from '../testTraining.ts';

const titles = (workouts: unknown) => (workouts as WorkoutReply[]).map(({ title }) => title);

test('a session that nobody has named is called by its day, wherever it is moved or copied', async () => {
  const { as, ana, today, ownCalendar } = testTraining();
  const [tomorrow, inAWeek] = [addDays(today, 1), addDays(today, 7)];
  // Start and end are the same day, so the list holds that day's sessions alone, and comparing it
  // with a single title also proves that there is just one.
  const titlesOn = async (date: string) =>
    (await as(ana).get(`3.0/athlete/programworkout/range?startDate=${date}&endDate=${date}`)).body.map(
      ({ workout_title }: ProgramWorkoutPayload) => workout_title,
    );
  const { body: made } = await as(ana).post('v5/programWorkouts/personal', { date: today });
  expect(await titlesOn(today)).toEqual([today]);
  await as(ana).put(`v5/savedWorkouts/${made.savedWorkout.id}/reschedule`, { dateRescheduled: tomorrow });
  expect(await titlesOn(tomorrow)).toEqual([tomorrow]);

  const [{ workout, date }] = (await as(ana).get('v5/personalCalendar/sessions')).body;
  expect([workout.title, date]).toEqual([tomorrow, tomorrow]);
  // A template has no day, so its title has to be empty. Had the date been stored as a title, the
  // copy placed a week from today would still be called by tomorrow's date.
  const { body: template } = await as(ana).post(`v5/workouts/${workout.id}/saveAsTemplate`);
  expect(template.title).toBe('');
  const place = { teamId: ownCalendar(ana), date: inAWeek };
  await as(ana).post(`v5/workouts/${template.id}/addToTeam`, place);
  expect(await titlesOn(inAWeek)).toEqual([inAWeek]);
});

test('a team does not read on its session the day on which the coach has done it alone', async () => {
  const { as, coach, team, today } = testTraining();
  // The own session lies a week before the day of the paste, and neither date may turn up as the
  // team's title.
  const { body: own } = await as(coach).post('v5/programWorkouts/personal', { date: addDays(today, -7) });
  const place = { teamId: team, date: today, isPublished: true };
  await as(coach).post(`v5/programWorkouts/${own.programWorkout.id}/paste`, place);
  const { body } = await as(coach).get(`v5/calendars/teams/${team}?startDate=${today}&endDate=${today}`);
  expect(body.programWorkouts).toMatchObject([{ workout: { title: '' } }]);
});

test('templates are made from nothing, from each other and from own sessions, and go to calendars', async () => {
  const { as, db, ana, coach, stranger, team, today, squats, ownCalendar } = testTraining();
  addSession(db, ownCalendar(ana), today, squats);
  const [session] = (await as(ana).get('v5/personalCalendar/sessions')).body;
  expect(session).toMatchObject({ teamId: ownCalendar(ana), date: today, workout: { title: 'Lower' } });

  const { body: saved } = await as(ana).post(`v5/workouts/${session.workout.id}/saveAsTemplate`);
  expect(saved).toMatchObject({
    title: 'Lower',
    workoutSets: [{ workoutSetExercises: [{ setCount: 3, param1Data3: 5, param2Data3: 135 }] }],
  });
  const { body: empty } = await as(ana).post('v5/workouts/template');
  const { body: copy } = await as(ana).post(`v5/workouts/${saved.id}/duplicate`);
  const templates = 'v5/personalCalendar/sessions/templates';
  // These are the saved template, the empty one and the duplicate; the workout of the calendar
  // session itself is not among them.
  expect(titles((await as(ana).get(templates)).body)).toEqual(['Lower', '', 'Lower']);

  // The pair is a constant tuple so that it can be spread into the path and body of a post.
  const addTo = (teamId: number, id = saved.id) =>
    [`v5/workouts/${id}/addToTeam`, { teamId, date: today }] as const;
  expect((await as(ana).post(...addTo(ownCalendar(ana)))).status).toBe(200);
  expect((await as(ana).get('v5/personalCalendar/sessions')).body).toMatchObject([
    { published: true },
    { published: true },
  ]);
  // Nobody plans on the calendar of others, or with their templates.
  expect((await as(ana).post(...addTo(team))).status).toBe(404);
  // The coach may plan for this team, as the featured workout shows below, so it is Ana's template
  // that is refused here.
  expect((await as(coach).post(...addTo(team))).status).toBe(404);
  expect((await as(stranger).post(`v5/workouts/${saved.id}/duplicate`)).status).toBe(404);
  expect((await as(stranger).delete(`v5/workouts/${saved.id}`)).status).toBe(404);
  // Ana owns this session, but its workout is no template, so this route does not delete it.
  expect((await as(ana).delete(`v5/workouts/${session.workout.id}`)).status).toBe(404);

  const featured = addWorkout(db, squats);
  db.update('workout', featured, { image: 'lower.png' });
  expect((await as(coach).get('v5/contentManager/sessions')).body).toMatchObject([
    { workout: { id: featured } },
  ]);
  expect((await as(coach).post(...addTo(team, featured))).status).toBe(200);
  // On a team's calendar the session starts unpublished, unlike the ones on Ana's own calendar
  // above.
  expect(db.get`SELECT published FROM program_workout WHERE team_id = ${team}`).toEqual({ published: 0 });

  for (const { id } of [saved, empty]) expect((await as(ana).delete(`v5/workouts/${id}`)).status).toBe(200);
  expect((await as(ana).get(templates)).body).toMatchObject([{ id: copy.id }]);
  // The session that was added from the deleted template stays, next to the original one.
  expect((await as(ana).get('v5/personalCalendar/sessions')).body).toHaveLength(2);
});
