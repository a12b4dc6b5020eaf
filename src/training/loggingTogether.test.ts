/** @jest-environment ./src/training/journey/environment.ts */
import { LEADERBOARD_TYPE_ENUM } from '@/common/parameterTypes';
import { getToday } from '@/common/weeks';
import { createDiary, logSet } from './journey/entering';
import { type App, openApp } from './journey/phone';
import { createRandom } from './journey/random';
import type { Server } from './journey/server';
import { seconds } from './journey/time';
import { entries, find } from './lookup';
import type { Patch } from './training';
import type { TrainingBlock, TrainingExercise, TrainingSession } from './trainingTransform';

/**
 * A global that the jest environment named at the top has to provide; nothing in this module
 * creates it.
 */
declare const server: Server;

/**
 * What one person enters, by kind of record. The ids are left out because `log` adds them.
 */
type Logged = {
  session: Omit<Patch<TrainingSession>, 'id'>;
  block: Omit<Patch<TrainingBlock>, 'id'>;
  exercise: Omit<Patch<TrainingExercise>, 'id'>;
};

test('an athlete and the coach log in one session, and neither undoes what the other entered', async () => {
  const person = server.join(false, getToday());
  const random = createRandom(1);
  const coach = await openApp(new Map(), random, person, false);
  const athlete = await openApp(new Map(), random, { ...person, session: person.athlete }, true);
  // Neither load is awaited, so the ten seconds are what lets both answers come in.
  const load = async () => {
    coach.dispatch(coach.getWeekForAthlete(getToday(), person.athlete.id));
    athlete.dispatch(athlete.getWeek());
    await seconds(10);
  };
  await load();

  const { blockLookup, exerciseLookup } = athlete.getState().training;
  const timed = entries(blockLookup).find(
    ([, block]) => block.leaderboardType === LEADERBOARD_TYPE_ENUM.TIME,
  );
  const [blockId] = timed ?? [0];
  const [id, { sessionId }] = entries(exerciseLookup)[0];
  const log = async ({ dispatch, ...app }: App, fields: Logged) => {
    dispatch(app.updateSession({ id: sessionId, ...fields.session }));
    dispatch(app.updateExerciseAction({ id, ...fields.exercise }));
    dispatch(app.updateBlock({ id: blockId, ...fields.block }));
    await seconds(10);
  };
  // The athlete and the coach fill in different fields, so both entries can hold in full. The
  // exercise has to end with param_1_data_1 at 8 and param_1_data_4 at 12 from the athlete, beside
  // param_1_data_2 at 6 from the coach.
  const byAthlete: Logged = {
    session: { rpe: 7 },
    block: { leaderboardValue: 95 },
    exercise: {
      param_1_data_1: 8,
      param_1_made: 1,
      param_1_data_4: 12,
      param_4_made: 1,
      instanceSetCount: 4,
    },
  };
  const byCoach: Logged = {
    session: { notes: 'Deeper' },
    block: { notes: 'Slower' },
    exercise: { param_1_data_2: 6, param_2_made: 2, notes: 'Chest up' },
  };
  await log(athlete, byAthlete);
  // The coach still has the session as it was before the athlete began.
  await log(coach, byCoach);
  // Both apps load again before they are compared, so that each has the other's entries from the
  // server.
  await load();
  for (const { getState } of [athlete, coach]) {
    const { training } = getState();
    expect(find(training.sessionLookup, sessionId)).toMatchObject({
      ...byAthlete.session,
      ...byCoach.session,
    });
    expect(find(training.blockLookup, blockId)).toMatchObject({ ...byAthlete.block, ...byCoach.block });
    expect(find(training.exerciseLookup, id)).toMatchObject({ ...byAthlete.exercise, ...byCoach.exercise });
  }
});

test('what was only looked at, or kept when the app was left, takes nothing of another phone back', async () => {
  const person = server.join(false, getToday());
  const open = (session = person.session) =>
    openApp(new Map(), createRandom(1), { ...person, session }, false);
  // Both devices belong to the same person, but the tablet has a login of its own.
  const [phone, tablet] = [await open(), await open(server.logIn(person.session.id))];
  const load = async () => {
    // The first wait lets a save that was just dispatched reach the server before the two apps ask
    // for the week; the second lets the answers arrive.
    await seconds(10);
    for (const { dispatch, getWeek } of [phone, tablet]) dispatch(getWeek());
    await seconds(10);
  };
  await load();
  const { blockLookup, exerciseLookup } = phone.getState().training;
  const [blockId] = entries(blockLookup).find(([, block]) => block.hasLeaderboard) ?? [0];
  const [exerciseId] = entries(exerciseLookup)[0];
  const cell = { exerciseId, set: 1, param: 1 } as const;
  const type = ({ dispatch, enterValue }: typeof phone, ...keys: (0 | 5 | 7)[]) => {
    for (const key of keys) dispatch(enterValue(key));
  };

  // The phone opens the notes and types nothing. When it moves on to another cell later, the text
  // it had on opening must not replace “Knee hurts”.
  phone.dispatch(phone.openNotes({ exerciseId }));
  tablet.dispatch(tablet.openNotes({ exerciseId }));
  tablet.dispatch(tablet.typeNotes('Knee hurts'));
  tablet.dispatch(tablet.saveNotes());
  await load();
  // The same for a block: the phone only looks at the cell while the tablet toggles rx.
  phone.dispatch(phone.openCell({ blockId }));
  tablet.dispatch(tablet.openCell({ blockId }));
  tablet.dispatch(tablet.toggleRx());
  tablet.dispatch(tablet.saveValue());
  await load();
  // This time the phone does enter something, a 7, and is left before saveValue. The tablet's 5
  // comes later, so the phone's saveValue further down must not bring the 7 back.
  phone.dispatch(phone.openCell(cell));
  type(phone, 7);
  phone.leave();
  await load();
  tablet.dispatch(tablet.openCell(cell));
  type(tablet, 5);
  tablet.dispatch(tablet.saveValue({ marksSet: true }));
  await load();
  phone.dispatch(phone.saveValue());
  await load();

  for (const { getState } of [phone, tablet]) {
    const { training } = getState();
    // The empty object lets a missing record fail in the comparison below instead of throwing
    // here.
    const { notes, param_1_data_1 } = find(training.exerciseLookup, exerciseId) ?? {};
    const isRx = find(training.blockLookup, blockId)?.rx;
    expect([notes, Number(param_1_data_1), isRx]).toEqual(['Knee hurts', 5, 0]);
  }
});

test('of what two people enter in turn, the last holds on both phones', async () => {
  // Each seed gives one repeatable run with a new person and a new diary. The seed is part of the
  // final comparison, so a failure names the run to repeat.
  for (let seed = 1; seed <= 20; seed += 1) {
    const random = createRandom(seed);
    const person = server.join(false, getToday());
    const coach = await openApp(new Map(), random, person, false);
    const athlete = await openApp(new Map(), random, { ...person, session: person.athlete }, true);
    const load = {
      coach: () => coach.dispatch(coach.getWeekForAthlete(getToday(), person.athlete.id)),
      athlete: () => athlete.dispatch(athlete.getWeek()),
    };
    const { id } = person.athlete;
    coach.dispatch(coach.setAthleteContext(id));
    load.coach();
    load.athlete();
    await seconds(10);

    const diary = createDiary();
    for (let sets = 0; sets < 30; sets += 1) {
      const app = random.oneOf([coach, athlete]);
      await logSet({ app, random, diary }, () => {});
      // Ten seconds between the sets keep the entries in turn, so there is a last one for the
      // diary to hold both phones to.
      await seconds(10);
      // About 6 of the 30 rounds start a load, and nothing waits for it: the next set may be
      // entered while the answer is on its way. A load asked for before a save must not undo that
      // save.
      if (random.isTrue(0.2)) random.oneOf([load.coach, load.athlete])();
    }
    load.coach();
    load.athlete();
    await seconds(10);
    expect([seed, diary.lostIn(coach), diary.lostIn(athlete)]).toEqual([seed, {}, {}]);
  }
});
