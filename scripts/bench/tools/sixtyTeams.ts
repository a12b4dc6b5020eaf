import { copyWorkout } from '../../../server/rules/copyWorkout.ts';
import type { Phone } from './phone.ts';

const TEAMS = 60;

/** The coach belongs to 60 more teams, which train as Varsity does this week. */
export function joinTeams({ server: { db } }: Phone) {
  const coach = db.get<{ id: number }>`SELECT id FROM user WHERE email = 'coach@example.com'`?.id ?? 0;
  const varsity = db.get<{ id: number; organisation_id: number }>`
    SELECT id, organisation_id FROM team WHERE title = 'Varsity'`;
  const sessions = db.all<{ workout_id: number; date: string }>`
    SELECT workout_id, date FROM program_workout
    WHERE team_id = ${varsity?.id ?? 0} AND published AND date BETWEEN date('now', '-6 day') AND date('now', '+6 day')`;
  db.transaction(() => {
    for (let count = 1; count <= TEAMS; count += 1) {
      const team_id = db.insert('team', {
        ...{ type: 0, title: `Squad ${count}`, organisation_id: varsity?.organisation_id },
        ...{ owner_id: coach, survey: 1 },
      });
      db.insert('license', { user_id: coach, team_id, joined_on: '2024-01-01' });
      for (const { workout_id, date } of sessions) {
        const copy = copyWorkout(db, workout_id);
        db.insert('program_workout', { workout_id: copy, team_id, date, published: 1 });
      }
    }
  });
}
