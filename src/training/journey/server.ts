import { createAccount } from '../../../server/rules/accounts.ts';
import { startSession } from '../../../server/rules/sessions.ts';
import { testServer } from '../../../server/testing.ts';

type Login = { session_id: string; id: number };
export type Person = {
  session: Login;
  personalTeamId: number;
  /** Somebody whom this person coaches, and who uses the other unit. */
  athlete: Login;
};
type Call = { method: string; path: string; headers: Record<string, string>; body?: string };

/** The development server with a team's week of sessions, for people to join. */
export function startServer() {
  const { app, db } = testServer();
  const coach = createAccount(db, { username: 'coach', email: 'coach@example.com' });
  const organisation_id = db.insert('organisation', { name: 'North High' });
  const team = db.insert('team', { type: 0, title: 'Varsity', organisation_id, owner_id: coach, survey: 1 });

  /** Plans a session. A block is a text such as "3/1 4/0": its exercises by their kinds of parameters. */
  function plan(team_id: number, date: string, title: string, blocks: string[], leaderboardType = 0) {
    const workout_id = db.insert('workout', { title });
    for (const [index, block] of blocks.entries()) {
      const workout_set_id = db.insert('workout_set', {
        workout_id,
        order: index + 1,
        title: `Block ${index + 1}`,
        leaderboardType: index === blocks.length - 1 ? leaderboardType : 0,
      });
      for (const [order, kinds] of block.split(' ').filter(Boolean).entries()) {
        const [param1Type, param2Type] = kinds.split('/').map(Number);
        const exercise_id = db.insert('exercise', { userId: coach, title: kinds, param1Type, param2Type });
        const id = db.insert('workout_set_exercise', {
          workout_set_id,
          order: order + 1,
          exercise_id,
          setCount: 3,
          param1Type,
          param2Type,
        });
        for (const set of [1, 2, 3]) db.run`INSERT INTO prescribed_value VALUES (${id}, ${set}, ${5}, ${70})`;
      }
    }
    db.insert('program_workout', { workout_id, team_id, date, published: 1 });
  }

  let isPlanned = false;

  /** With every kind of parameter, supersets, and scores by weight and by time. */
  function planTeamWeek(today: string) {
    isPlanned = true;
    plan(team, today, 'Lower', ['3/1', '3/2 4/0', ''], 1);
    plan(team, today, 'Upper', ['3/19', '6/7 8/0 10/11', '12/13 14/15 17/18'], 4);
  }

  function addPerson(useMetric: boolean, today: string) {
    const name = `person${Math.random()}`;
    const id = createAccount(db, {
      username: name,
      email: `${name}@example.com`,
      use_metric: useMetric ? 1 : 0,
    });
    db.insert('license', { user_id: id, team_id: team, joined_on: today });
    const own = db.get<{ id: number }>`SELECT id FROM team WHERE type = 4 AND owner_id = ${id}`;
    if (!own) throw new Error('An account without a calendar');
    plan(own.id, today, 'Own', ['1/3', '3/9 5/4']);
    return { id, personalTeamId: own.id };
  }

  return {
    /** A person with a week of sessions, who coaches another. */
    join(useMetric: boolean, today: string): Person {
      if (!isPlanned) planTeamWeek(today);
      const { id, personalTeamId } = addPerson(useMetric, today);
      db.run`INSERT INTO organisation_coach (organisation_id, user_id) VALUES (${organisation_id}, ${id})`;
      return {
        session: startSession(db, id),
        personalTeamId,
        athlete: startSession(db, addPerson(!useMetric, today).id),
      };
    },

    async call({ method, path, headers, body }: Call) {
      const reply = await app.inject({ method: method as 'GET', url: path, headers, payload: body });
      return { status: reply.statusCode, text: reply.payload };
    },
  };
}

export type Server = ReturnType<typeof startServer>;
