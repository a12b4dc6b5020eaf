import { found } from '../rules/errors.ts';
import { notify } from '../rules/notify.ts';
import { tellOfPublished, tellOfTraining } from '../rules/tellOfTraining.ts';
import type { UserRow } from '../tables.ts';
import { actingAt } from './past.ts';
import type { World } from './world.ts';

/** The system user, who tells of what nobody did. No session has this id, so it stands for a deleted one, too. */
const SYSTEM = 1;

function helpers({ db, people, calendars, day, moment }: World) {
  const at = (daysAgo: number, clock: string, act: () => void) => actingAt(moment(day(-daysAgo), clock), act);
  return {
    at,
    userOf: (id: number) => found(db.get<UserRow>`SELECT * FROM user WHERE id = ${id}`),
    tell: (daysAgo: number, clock: string, to: number, from: number, told: Parameters<typeof notify>[4]) =>
      at(daysAgo, clock, () => notify(db, from, `demo ${daysAgo} ${clock}`, [to], told)),
    oneToOne: (offset: number) =>
      found(
        db.get<{ id: number; program_workout_id: number }>`
          SELECT id, program_workout_id FROM session
          WHERE user_id = ${people.sam} AND team_id = ${calendars.ofSam} AND day = ${day(offset)}`,
      ),
  };
}

/** What the coach and sam were told of before the conversations of the last days. */
export function addOldNotifications(world: World) {
  const { db, people, calendars, day } = world;
  const { coach, sam } = people;
  const { at, userOf, tell, oneToOne } = helpers(world);

  const session = oneToOne(-11);
  at(13, '20:00', () => tellOfPublished(db, userOf(coach), session.program_workout_id));
  const { id: block, exercise } = found(
    db.get<{ id: number; exercise: number }>`
      SELECT block.id, exercise.id AS exercise
      FROM saved_workout_set AS block JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
      WHERE saved_workout_id = ${session.id} ORDER BY exercise.id`,
  );
  db.update('saved_workout', session.id, { notes: 'Kept it light.' });
  db.update('saved_workout_set', block, { notes: 'Short rests.' });
  db.update('saved_workout_set_exercise', exercise, { notes: 'Elbows higher next time.' });
  at(11, '18:40', () => tellOfTraining(db, userOf(sam), session.id));

  tell(10, '09:00', sam, coach, {
    type: 17,
    title: 'New sessions in Varsity',
    body: '3 sessions',
    metadata: { teamId: calendars.varsity, sessionDate: day(-7) },
  });
  tell(10, '09:05', sam, coach, {
    type: 18,
    title: 'Dana Brooks published sessions',
    body: '2 sessions',
    metadata: { teamId: calendars.ofSam, sessionDate: day(-1) },
  });
  // The coach has deleted this one since.
  tell(10, '09:10', sam, coach, {
    type: 1,
    title: 'New session in Varsity',
    body: 'Beach Day',
    metadata: { teamId: calendars.varsity, programWorkoutId: SYSTEM, sessionDate: day(-8) },
  });
}

const MESSAGES = [3, 4, 5, 6, 7, 8, 9];

/** What came last, and how much of it all has been seen. */
export function addLatestNotifications(world: World) {
  const { db, people, calendars, day, moment } = world;
  const { coach, sam } = people;
  const { at, userOf, tell } = helpers(world);

  const result = found(
    db.get<{ id: number; saved_workout_id: number }>`
      SELECT block.id, saved_workout_id FROM saved_workout_set AS block
      JOIN session ON session.id = saved_workout_id
      JOIN workout_set ON workout_set.id = workout_set_id
      WHERE user_id = ${sam} AND team_id = ${calendars.varsity} AND test_data_1 > 0 AND leaderboardType > 0
      ORDER BY day DESC`,
  );
  db.run`INSERT INTO result_like (saved_workout_set_id, user_id) VALUES (${result.id}, ${coach})`;
  at(1, '20:45', () =>
    notify(db, coach, `like of ${result.id} by ${coach}`, [sam], {
      type: 16,
      title: 'Leaderboard',
      body: 'Dana liked your result',
      referenceId: result.id,
      metadata: { savedWorkoutId: result.saved_workout_id, savedWorkoutSetId: result.id },
    }),
  );

  const unfinished = found(
    db.get<{ id: number; team_id: number; title: string }>`
      SELECT session.id, team_id, title FROM session JOIN workout ON workout.id = session.workout_id
      WHERE user_id = ${sam} AND is_logged AND NOT completed ORDER BY day DESC`,
  );
  tell(1, '21:00', sam, SYSTEM, {
    type: 20,
    title: 'Finish your session',
    body: unfinished.title,
    referenceId: unfinished.id,
    metadata: { teamId: unfinished.team_id },
  });
  tell(1, '21:05', coach, SYSTEM, {
    type: 22,
    title: 'Legacy needs programming',
    body: 'No sessions planned',
  });
  const next = found(
    db.get<{ id: number }>`
      SELECT id FROM program_workout
      WHERE team_id = ${calendars.varsity} AND published AND date > ${day(0)} ORDER BY date`,
  );
  at(1, '21:30', () => tellOfPublished(db, userOf(coach), next.id));

  db.run`
    UPDATE notification SET timestampViewed = timestampCreated + 600
    WHERE user_id IN (${coach}, ${sam}) AND (
      timestampCreated < ${moment(day(-1), '00:00')}
      OR notificationEventEnum IN (SELECT value FROM json_each(${MESSAGES}))
    )`;
  db.run`
    UPDATE notification SET timestampRead = timestampViewed
    WHERE user_id IN (${coach}, ${sam}) AND timestampCreated < ${moment(day(-7), '00:00')}`;
  // What was mailed meanwhile has long been read.
  db.run`DELETE FROM mail`;
  db.run`DELETE FROM push`;
}
