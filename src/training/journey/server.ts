import { createAccount, SYSTEM_USER } from '../../../server/rules/accounts.ts';
import { addDays, clock } from '../../../server/rules/dates.ts';
import { startSession } from '../../../server/rules/sessions.ts';
import { testServer } from '../../../server/testing.ts';

type Login = { session_id: string; id: number };
export type Person = {
  session: Login;
  personalTeamId: number;
  /** When the sessions are planned that follow the first of a series: in weeks that the phone does not load. */
  laterDays: string[];
  /** Somebody whom this person coaches, and who uses the other unit. */
  athlete: Login & { personalTeamId: number };
};
type Call = {
  method: string;
  path: string;
  headers: Record<string, string>;
  body?: string;
  time: number;
};

/** The development server, for people to join. */
export function startServer() {
  // One process runs several test files, and the last one may have left another year.
  clock.read = () => Date.now();
  const { app, db } = testServer();
  const coach = createAccount(db, { username: 'coach', email: 'coach@example.com' });

  const library = new Map<string, number>();
  /** An exercise of these kinds of parameters, such as "3/1". */
  function exerciseOf(kinds: string, title = 'Planned') {
    const [param1Type, param2Type] = kinds.split('/').map(Number);
    const known = library.get(kinds + title);
    const id = known ?? db.insert('exercise', { userId: SYSTEM_USER, title, param1Type, param2Type });
    library.set(kinds + title, id);
    return { exercise_id: id, param1Type, param2Type };
  }

  function planExercise(workout_set_id: number, order: number, kinds: string) {
    const id = db.insert('workout_set_exercise', {
      workout_set_id,
      order,
      ...exerciseOf(kinds),
      setCount: 3,
    });
    for (const set of [1, 2, 3]) db.run`INSERT INTO prescribed_value VALUES (${id}, ${set}, ${5}, ${70})`;
  }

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
        planExercise(workout_set_id, order + 1, kinds);
      }
    }
    db.insert('program_workout', { workout_id, team_id, date, published: 1 });
  }

  /** With sessions of every kind of parameter, supersets, and scores by weight and by time. */
  function addPerson(organisation_id: number, useMetric: boolean, today: string) {
    const name = `person${Math.random()}`;
    const id = createAccount(db, {
      username: name,
      email: `${name}@example.com`,
      use_metric: useMetric ? 1 : 0,
    });
    const team = db.insert('team', { type: 0, title: name, organisation_id, owner_id: coach, survey: 1 });
    db.insert('license', { user_id: id, team_id: team, joined_on: today });
    plan(team, today, 'Lower', ['3/1', '3/2 4/0', ''], 1);
    plan(team, today, 'Upper', ['3/19', '6/7 8/0 10/11', '12/13 14/15 17/18'], 4);
    const own = db.get<{ id: number }>`SELECT id FROM team WHERE type = 4 AND owner_id = ${id}`;
    if (!own) throw new Error('An account without a calendar');
    plan(own.id, today, 'Own', ['1/3', '3/9 5/4']);
    plan(own.id, addDays(today, 1), 'Own, a step further', ['3/9']);
    return { id, personalTeamId: own.id };
  }

  return {
    /** A person with a week of sessions, who coaches another. */
    join(useMetric: boolean, today: string): Person {
      const organisation_id = db.insert('organisation', { name: 'North High' });
      const { id, personalTeamId } = addPerson(organisation_id, useMetric, today);
      db.run`INSERT INTO organisation_coach (organisation_id, user_id) VALUES (${organisation_id}, ${id})`;
      plan(personalTeamId, today, 'Spare', ['3/1']);
      const series = db.insert('team', { type: 0, title: 'Series', organisation_id, owner_id: coach });
      db.insert('license', { user_id: id, team_id: series, joined_on: today });
      plan(series, today, 'First', []);
      const laterDays = [42, 49].map((days) => addDays(today, days));
      for (const day of laterDays) plan(series, day, 'Later', []);
      const athlete = addPerson(organisation_id, !useMetric, today);
      return {
        session: startSession(db, id),
        personalTeamId,
        laterDays,
        athlete: { ...startSession(db, athlete.id), personalTeamId: athlete.personalTeamId },
      };
    },

    /** A team of these people, who are only athletes there. */
    gather(people: Login[], today: string) {
      const organisation_id = db.insert('organisation', { name: 'South High' });
      const team_id = db.insert('team', { type: 0, title: 'Talkers', organisation_id, owner_id: coach });
      for (const { id } of people) db.insert('license', { user_id: id, team_id, joined_on: today });
      return { teamId: team_id, streamId: db.insert('stream', { team_id }) };
    },
    leave: ({ id }: Login, teamId: number) =>
      db.run`UPDATE license SET status = 4 WHERE user_id = ${id} AND team_id = ${teamId}`,
    rejoin: ({ id }: Login, teamId: number) =>
      db.run`UPDATE license SET status = 1 WHERE user_id = ${id} AND team_id = ${teamId}`,

    /** Whether a number that somebody has logged has arrived, though its device may still wait for the answer. */
    knows: (value: number) =>
      db.get`SELECT 1 FROM logged_value WHERE ${value} IN (param_1_data, param_2_data)` !== undefined,

    /** On another device. */
    logIn: (userId: number): Login => startSession(db, userId),

    /**
     * The coach changes what is planned for somebody this week. `choose` picks a number below its limit. Returns the id
     * of an exercise that was taken out.
     */
    replan({ id }: Login, choose: (limit: number) => number) {
      const planned = db.all<{ id: number; workout_set_id: number }>`
        SELECT exercise.id, workout_set_id
        FROM license JOIN program_workout USING (team_id) JOIN workout_set USING (workout_id)
        JOIN workout_set_exercise AS exercise ON workout_set_id = workout_set.id
        WHERE user_id = ${id} ORDER BY exercise.id`;
      const exercise = planned[choose(planned.length)];
      const change = choose(5);
      if (change === 0) db.update('workout_set_exercise', exercise.id, exerciseOf('3/1', 'Another'));
      if (change === 1) db.update('workout_set_exercise', exercise.id, exerciseOf('4/0', 'Another'));
      if (change === 3) db.update('workout_set_exercise', exercise.id, { setCount: 2 + choose(3) });
      if (change === 4) planExercise(exercise.workout_set_id, 9, '3/1');
      if (change !== 2 || planned.length <= 3) return undefined;
      db.run`DELETE FROM workout_set_exercise WHERE id = ${exercise.id}`;
      return exercise.id;
    },

    async call({ method, path, headers, body, time }: Call) {
      clock.read = () => time;
      const reply = await app.inject({ method: method as 'GET', url: path, headers, payload: body });
      // The other failures are made up by the connection: this one is the server's own.
      if (reply.statusCode === 500)
        throw new Error(`The server fails to answer ${method} ${path} with ${body}`);
      const unit = reply.headers['weight-unit'] as string | undefined;
      return { status: reply.statusCode, text: reply.payload, unit };
    },
  };
}

export type Server = ReturnType<typeof startServer>;
