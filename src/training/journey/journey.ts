import { formatDate } from '@/common/time';
import { entries, find } from '../lookup';
import type { ParamNumber, SetNumber } from '../sets';
import type { TrainingState } from '../training';
import { type App, type Device, openApp } from './phone';
import { createRandom, type Random } from './random';
import type { Server } from './server';
import { seconds } from './time';

declare const server: Server;

const { JOURNEY_SEED, JOURNEY_RUNS = '240' } = process.env;
const SEEDS = JOURNEY_SEED
  ? [Number(JOURNEY_SEED)]
  : Array.from({ length: Number(JOURNEY_RUNS) }, (_, i) => i + 1);
const SETS_A_RUN = 40;

type Read = (training: TrainingState) => unknown;

/** What was entered last in each field, and where it stands in the store. */
function createDiary() {
  const fields = new Map<string, { entered: unknown; read: Read }>();
  return {
    note: (field: string, entered: unknown, read: Read) => fields.set(field, { entered, read }),
    /** The fields that hold something else. The keypad writes numbers as texts, the server sends numbers. */
    lostIn({ getState }: App) {
      const { training } = getState();
      const lost: Record<string, { entered: unknown; found: unknown }> = {};
      for (const [field, { entered, read }] of fields) {
        const found = read(training);
        if (String(found) !== String(entered)) lost[field] = { entered, found };
      }
      return lost;
    },
  };
}
type Diary = ReturnType<typeof createDiary>;

function logSet({ dispatch, getState, ...app }: App, random: Random, diary: Diary) {
  const [id, exercise] = random.oneOf(entries(getState().training.exerciseLookup));
  const isNew = random.isTrue(0.05) && exercise.instanceSetCount < 10;
  const count = exercise.instanceSetCount + (isNew ? 1 : 0);
  const set = (isNew ? count : 1 + random.upTo(count)) as SetNumber;
  const changes: Parameters<App['updateExerciseAndBlock']>[0] = {
    id,
    instanceSetCount: count,
  };

  const params: ParamNumber[] = exercise.param_2_type ? [1, 2] : [1];
  for (const param of params) {
    const key = `param_${param}_data_${set}` as const;
    const number = random.upTo(4000) + 1;
    const value = random.isTrue(0.05) ? 'MAX' : String(random.isTrue(0.5) ? number / 10 : number);
    // While it is typed, only the screen hears of it.
    dispatch(app.updateExerciseView({ id, [key]: value.slice(0, 1) }));
    changes[key] = value;
    diary.note(`exercise ${id}, ${key}`, value, (training) => find(training.exerciseLookup, id)?.[key]);
  }
  const key = `param_${set}_made` as const;
  changes[key] = random.oneOf([1, 1, 1, 2]);
  diary.note(`exercise ${id}, ${key}`, changes[key], (training) => find(training.exerciseLookup, id)?.[key]);
  dispatch(app.updateExerciseAndBlock(changes));
}

function scoreBlock({ dispatch, getState, setLeaderboardValue }: App, random: Random, diary: Diary) {
  const blocks = entries(getState().training.blockLookup).filter(([, block]) => block.hasLeaderboard);
  const [id] = random.oneOf(blocks);
  const [score, rx] = [String(random.upTo(300) + 1), random.oneOf([0, 1] as const)];
  diary.note(`block ${id}, score`, score, (training) => find(training.blockLookup, id)?.leaderboardValue);
  diary.note(`block ${id}, rx`, rx, (training) => find(training.blockLookup, id)?.rx);
  dispatch(setLeaderboardValue({ id }, score, rx));
}

function reflect({ dispatch, getState, updateSession }: App, random: Random, diary: Diary) {
  const [id] = random.oneOf(entries(getState().training.sessionLookup));
  const [rpe, notes] = [random.upTo(10) + 1, `Felt like ${random.upTo(1000)}`];
  diary.note(`session ${id}, intensity`, rpe, (training) => find(training.sessionLookup, id)?.rpe);
  diary.note(`session ${id}, notes`, notes, (training) => find(training.sessionLookup, id)?.notes);
  dispatch(updateSession({ id, rpe, notes }));
}

function moveSession({ dispatch, getState, rescheduleSessionAction }: App, random: Random, diary: Diary) {
  const { sessionLookup, dateLookup } = getState().training;
  const [id, session] = random.oneOf(entries(sessionLookup));
  const date = random.oneOf(Object.keys(dateLookup));
  diary.note(`session ${id}, day`, date, (training) => find(training.sessionLookup, id)?.dateString);
  diary.note(`session ${id}, days that list it`, date, ({ dateLookup, contextDateLookup }) => {
    const days = session.athleteId ? contextDateLookup[session.athleteId] : dateLookup;
    return Object.keys(days).filter((day) => days[day].includes(id));
  });
  dispatch(rescheduleSessionAction(session, date));
}

function answerSurvey({ dispatch, getState, setSurveyData }: App, random: Random, diary: Diary) {
  const survey = random.oneOf(Object.values(getState().training.surveyLookup));
  const question = random.oneOf(survey.questions);
  const answer = random.oneOf(question.answers);
  diary.note(
    `session ${survey.id}, ${question.title}`,
    answer.id,
    ({ surveyLookup }) => surveyLookup[survey.id]?.questions.find(({ id }) => id === question.id)?.selected,
  );
  dispatch(setSurveyData(survey.id, question.id, answer.id));
}

const ASIDES = [scoreBlock, reflect, moveSession, answerSurvey];

async function journey(seed: number) {
  const random = createRandom(seed);
  const useMetric = random.isTrue(0.5);
  const isCoach = random.isTrue(0.3);
  const person = server.join(useMetric, formatDate(Date.now()));
  const device: Device = new Map();
  const diary = createDiary();

  const load = ({ dispatch, getWeek, getWeekForAthlete }: App) =>
    Promise.all([
      dispatch(getWeek()),
      isCoach ? dispatch(getWeekForAthlete(0, person.athlete.id)) : undefined,
    ]);

  let app = await openApp(device, random, person, useMetric);
  load(app);
  await seconds(10);

  for (let sets = 0; sets < SETS_A_RUN; sets += 1) {
    if (random.isTrue(0.2)) app.connection.weather = random.oneOf(['fine', 'bad']);
    logSet(app, random, diary);
    if (random.isTrue(0.3)) random.oneOf(ASIDES)(app, random, diary);
    await seconds(random.oneOf([0, 0.1, 1, 5, 60]));
    expect(diary.lostIn(app)).toEqual({});

    // Paging the calendar loads without a flush, a pull to refresh has one.
    if (random.isTrue(0.1)) load(app);
    if (random.isTrue(0.1)) {
      const { dispatch, checkForUnsavedDataAndRefresh } = app;
      dispatch(checkForUnsavedDataAndRefresh(() => load(app))).catch(() => {});
    }
    if (random.isTrue(0.1)) {
      const [id] = random.oneOf(entries(app.getState().training.sessionLookup));
      app.dispatch(app.reloadSession(id));
    }
    if (random.isTrue(0.05)) {
      await seconds(1);
      app.kill();
      app = await openApp(device, random, person, useMetric);
      app.connection.weather = random.oneOf(['fine', 'bad']);
    }
  }

  app.connection.weather = 'fine';
  await seconds(60);
  app.dispatch(app.checkForUnsavedDataAndRefresh(() => load(app)));
  await seconds(300);
  expect(app.getUnsavedItems(app.getState().training)).toMatchObject({ unsavedItemCount: 0 });
  expect(diary.lostIn(app)).toEqual({});
  app.kill();

  // Another phone has nothing but what the server knows.
  const other = await openApp(new Map(), random, person, useMetric);
  load(other);
  await seconds(10);
  expect(diary.lostIn(other)).toEqual({});
  other.kill();
}

/** Test files run side by side: each takes its share of the seeds. */
export function testJourneys({ share, of: shares }: { share: number; of: number }) {
  test('what was entered is on the phone and on the server, whatever the connection did', async () => {
    for (const seed of SEEDS.filter((number) => number % shares === share % shares)) {
      try {
        await journey(seed);
      } catch (error) {
        throw new Error(`Run it again with JOURNEY_SEED=${seed}`, { cause: error });
      }
    }
  }, 300_000);
}
