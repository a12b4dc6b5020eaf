import dayjs from 'dayjs';
import type { ValueKey } from '@/common/kit/keypad/pressCustomKey';
import { LEADERBOARD_TYPE_ENUM } from '@/common/parameterTypes';
import { UnitConversionUtility } from '@/common/units';
import { entries, find } from '../lookup';
import { isSetLogged, type ParamNumber, SETS, type SetNumber } from '../sets';
import type { TrainingState } from '../training';
import { isWeight } from '../trainingTransform';
import type { App } from './phone';
import type { Random } from './random';
import { end, seconds } from './time';

type Read = (training: TrainingState) => unknown;

/** What was entered last in each field, and where it stands in the store. */
export function createDiary() {
  const fields = new Map<string, { entered: unknown; read: Read }>();
  return {
    note: (field: string, entered: unknown, read: Read) => fields.set(field, { entered, read }),
    holds: (field: string) => fields.has(field),
    /** What was deleted with a record, such as "exercise 12". */
    forget(record: string) {
      for (const field of fields.keys()) if (field.startsWith(`${record},`)) fields.delete(field);
    },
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

type InUnit = { isMetric?: boolean };

/** In the other unit a weight shows rounded to one decimal, and is still the one that was entered. */
function weightAsEntered(entered: string, then: InUnit, now: InUnit | undefined, found: unknown) {
  const { imperialToMetricWeight, metricToImperialWeight } = UnitConversionUtility;
  const convert = now?.isMetric ? imperialToMetricWeight : metricToImperialWeight;
  const expected = now?.isMetric === then.isMetric ? Number(entered) : convert(Number(entered));
  const rounding = now?.isMetric === then.isMetric ? 1e-9 : 0.11;
  return Math.abs(Number(found) - expected) < rounding ? entered : found;
}

type Person = {
  app: App;
  random: Random;
  diary: Diary;
  /** By how many days the sessions of the series were moved in all. */
  series: { movedDays: number };
};

/** On the keypad that is open. */
export function typeOnKeypad(
  {
    dispatch,
    getState,
    ...app
  }: Pick<App, 'dispatch' | 'getState' | 'readCell' | 'updateTimeValue' | 'enterValue'>,
  text: string,
) {
  const { editedCell, training } = getState();
  if (editedCell && app.readCell(training, editedCell)?.kind === 'time') {
    dispatch(app.updateTimeValue(Number(text)));
  } else {
    for (const key of text) dispatch(app.enterValue((key === '.' ? key : Number(key)) as ValueKey));
  }
}

/** `meanwhile` happens while the keypad is open. */
export async function logSet({ app, random, diary }: Omit<Person, 'series'>, meanwhile: () => unknown) {
  const { dispatch, getState } = app;
  const [id, { param_2_type, exerciseId }] = random.oneOf(entries(getState().training.exerciseLookup));
  const read = () => find(getState().training.exerciseLookup, id);
  // A new row begins with what the last one holds.
  const isNew = random.isTrue(0.05);
  if (isNew) dispatch(app.addSet(id));
  const count = read()?.instanceSetCount ?? 1;
  const set = (isNew ? count : 1 + random.upTo(count)) as SetNumber;
  const params: ParamNumber[] = param_2_type ? [1, 2] : [1];
  const noteMade = (made: number) =>
    diary.note(`exercise ${id}, param_${set}_made`, made, ({ exerciseLookup }) =>
      Number(find(exerciseLookup, id)?.[`param_${set}_made`] ?? 0),
    );
  const noteValue = (param: ParamNumber, value: string, isMetric = false, isTyped = true) =>
    diary.note(`exercise ${id}, param_${param}_data_${set}`, value, ({ exerciseLookup }) => {
      const now = find(exerciseLookup, id);
      // What was only ticked off follows the plan again once it is unticked.
      if (!isTyped && now && !isSetLogged(now, set)) return value;
      const found = now?.[`param_${param}_data_${set}`];
      return now && isWeight(now, param) ? weightAsEntered(value, { isMetric }, now, found) : found;
    });
  diary.note(`exercise ${id}, what it is`, exerciseId, ({ exerciseLookup }) => {
    const now = find(exerciseLookup, id);
    // Without a logged set it follows the plan.
    return now && !SETS.some((each) => isSetLogged(now, each)) ? exerciseId : now?.exerciseId;
  });

  // A set that was done as planned is only ticked off.
  const planned = read();
  if (planned && random.isTrue(0.3) && params.every((param) => planned[`param_${param}_data_${set}`])) {
    for (const param of params) {
      // A value that was entered before stays the one to be found: a tick changes none.
      if (diary.holds(`exercise ${id}, param_${param}_data_${set}`)) continue;
      noteValue(param, String(planned[`param_${param}_data_${set}`]), planned.isMetric, false);
    }
    noteMade(isSetLogged(planned, set) ? 0 : 1);
    dispatch(app.toggleSet(id, set));
    return;
  }
  for (const param of params) {
    dispatch(app.openCell({ exerciseId: id, set, param }));
    if (random.isTrue(0.05)) dispatch(app.setMetric(random.isTrue(0.5)));
    const number = random.upTo(4000) + 1;
    const text = String(random.isTrue(0.5) ? number / 10 : number);
    typeOnKeypad(app, text);
    noteValue(param, text, getState().loggingInput?.metric);
  }
  if (random.isTrue(0.1)) {
    meanwhile();
    await seconds(random.oneOf([0.5, 3]));
  }
  const isMade = random.isTrue(0.8);
  if ((getState().loggingInput?.made !== false) !== isMade) dispatch(app.toggleMade());
  noteMade(isMade ? 1 : 2);
  dispatch(app.saveValue({ marksSet: true, takesZero: true }));
}

function scoreBlock({ app: { dispatch, getState, setLeaderboardValue }, random, diary }: Person) {
  const blocks = entries(getState().training.blockLookup).filter(([, block]) => block.hasLeaderboard);
  const [id, block] = random.oneOf(blocks);
  const [score, rx] = [String(random.upTo(300) + 1), random.oneOf([0, 1] as const)];
  diary.note(`block ${id}, score`, score, ({ blockLookup }) => {
    const now = find(blockLookup, id);
    const isWeight = block.leaderboardType === LEADERBOARD_TYPE_ENUM.WEIGHT;
    return isWeight ? weightAsEntered(score, block, now, now?.leaderboardValue) : now?.leaderboardValue;
  });
  diary.note(`block ${id}, rx`, rx, (training) => find(training.blockLookup, id)?.rx);
  dispatch(setLeaderboardValue({ id }, score, rx));
}

function reflect({ app: { dispatch, getState, updateSession }, random, diary }: Person) {
  const [id] = random.oneOf(entries(getState().training.sessionLookup));
  const [rpe, notes] = [random.upTo(10) + 1, `Felt like ${random.upTo(1000)}`];
  diary.note(`session ${id}, intensity`, rpe, (training) => find(training.sessionLookup, id)?.rpe);
  diary.note(`session ${id}, notes`, notes, (training) => find(training.sessionLookup, id)?.notes);
  dispatch(updateSession({ id, rpe, notes }));
}

/** The days of the calendar that a session is on. */
function daysAround({ sessionLookup, dateLookup, contextDateLookup }: TrainingState, id: number) {
  const athleteId = find(sessionLookup, id)?.athleteId;
  return athleteId ? contextDateLookup[athleteId] : dateLookup;
}

function noteDay(diary: Diary, id: number, date: string) {
  diary.note(`session ${id}, day`, date, (training) => find(training.sessionLookup, id)?.dateString);
  diary.note(`session ${id}, days that list it`, date, (training) => {
    const days = daysAround(training, id);
    return Object.keys(days).filter((day) => days[day].includes(id));
  });
}

function moveSession({ app: { dispatch, getState, rescheduleSessionAction }, random, diary }: Person) {
  const { training } = getState();
  const [id, session] = random.oneOf(entries(training.sessionLookup));
  const date = random.oneOf(Object.keys(daysAround(training, id)));
  noteDay(diary, id, date);
  dispatch(rescheduleSessionAction(session, date));
}

const findByTitle = ({ getState }: App, title: string) =>
  entries(getState().training.sessionLookup).find(([, session]) => session.title === title)?.[1];

/** The menu of an own session moves its plan. An earlier move may still be on its way, or lost. */
async function moveOwnPlan({ app, random, diary }: Person) {
  const [earlier, date, next] = [1, 2, 3].map(() =>
    random.oneOf(Object.keys(app.getState().training.dateLookup)),
  );
  const session = findByTitle(app, 'Spare');
  if (!session) return;
  app.dispatch(app.rescheduleSessionAction(session, earlier));
  const isMoved = await end(app.dispatch(app.moveProgramWorkout(session.programWorkoutId, earlier, date)));
  noteDay(diary, session.id, isMoved ? date : next);
  if (isMoved) return;
  const stored = findByTitle(app, 'Spare');
  if (stored) app.dispatch(app.rescheduleSessionAction(stored, next));
}

/** Deletes a session while what was logged in it is being saved, and tries until the server has answered. */
async function deleteOwn({ app, random, diary }: Person) {
  const session = findByTitle(app, 'Spare');
  if (!session || random.isTrue(0.5)) return;
  const { id, blocks, programWorkoutId } = session;
  const { blockLookup } = app.getState().training;
  const exercises = blocks.flatMap((block) => find(blockLookup, block)?.exercises ?? []);
  app.dispatch(app.updateSession({ id, rpe: random.upTo(10) + 1 }));
  while (findByTitle(app, 'Spare')) await end(app.dispatch(app.deleteProgramWorkout(programWorkoutId)));

  diary.forget(`session ${id}`);
  for (const block of blocks) diary.forget(`block ${block}`);
  for (const exercise of exercises) diary.forget(`exercise ${exercise}`);
  diary.note(`session ${id}, days that list it`, '', ({ dateLookup }) =>
    Object.keys(dateLookup).filter((day) => dateLookup[day].includes(id)),
  );
}

/**
 * The later sessions are not on this phone: only the server can tell in the end where they are. Whoever has chosen
 * the wrong day chooses again at once.
 */
async function moveSeries({ app, random, diary, series }: Person) {
  do {
    const first = findByTitle(app, 'First');
    const date = random.oneOf(Object.keys(app.getState().training.dateLookup));
    if (!first || date === first.dateString) return;
    series.movedDays += dayjs(date).diff(first.dateString, 'day');
    noteDay(diary, first.id, date);
    app.dispatch(app.rescheduleSessionAndFuture(first, date));
    await seconds(random.oneOf([0.1, 0.5, 2]));
  } while (random.isTrue(0.5));
}

function answerSurvey({ app: { dispatch, getState, setSurveyData }, random, diary }: Person) {
  const survey = random.oneOf(Object.values(getState().training.surveyLookup));
  const question = random.oneOf(getState().training.questionLookup[survey.surveyId]);
  const answer = random.oneOf(question.answers);
  diary.note(
    `session ${survey.id}, ${question.title}`,
    answer.id,
    ({ surveyLookup }) => surveyLookup[survey.id]?.questions.find(({ id }) => id === question.id)?.selected,
  );
  dispatch(setSurveyData(survey.id, question.id, answer.id));
}

export const ASIDES = [scoreBlock, reflect, moveSession, answerSurvey, moveOwnPlan, moveSeries, deleteOwn];
