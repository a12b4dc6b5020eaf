import { LEADERBOARD_TYPE_ENUM } from '@/common/parameterTypes';
import { UnitConversionUtility } from '@/common/units';
import { entries, find } from '../lookup';
import type { ParamNumber, SetNumber } from '../sets';
import type { TrainingState } from '../training';
import { isWeight } from '../trainingTransform';
import type { App } from './phone';
import type { Random } from './random';
import { seconds } from './time';

type Read = (training: TrainingState) => unknown;

/** What was entered last in each field, and where it stands in the store. */
export function createDiary() {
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

type InUnit = { isMetric?: boolean };

/** In the other unit a weight shows rounded to one decimal, and is still the one that was entered. */
function weightAsEntered(entered: string, then: InUnit, now: InUnit | undefined, found: unknown) {
  const { imperialToMetricWeight, metricToImperialWeight } = UnitConversionUtility;
  const convert = now?.isMetric ? imperialToMetricWeight : metricToImperialWeight;
  const expected = now?.isMetric === then.isMetric ? Number(entered) : convert(Number(entered));
  return Math.abs(Number(found) - expected) < 0.11 ? entered : found;
}

type Person = { app: App; random: Random; diary: Diary };

/** `meanwhile` happens while the keypad is open. */
export async function logSet({ app, random, diary }: Person, meanwhile: () => unknown) {
  const { dispatch, getState, updateExerciseView, updateExerciseAndBlock } = app;
  const [id, exercise] = random.oneOf(entries(getState().training.exerciseLookup));
  const read = () => find(getState().training.exerciseLookup, id) ?? exercise;
  const params: ParamNumber[] = exercise.param_2_type ? [1, 2] : [1];
  const weight = params.find((param) => isWeight(exercise, param));
  if (weight && random.isTrue(0.05)) {
    dispatch(updateExerciseView({ id, isMetric: !exercise.isMetric }));
  }

  const isNew = random.isTrue(0.05) && exercise.instanceSetCount < 10;
  const set = (
    isNew ? exercise.instanceSetCount + 1 : 1 + random.upTo(exercise.instanceSetCount)
  ) as SetNumber;
  // A set that was done as planned is only ticked off.
  const isTyped = random.isTrue(0.7) || params.some((param) => !exercise[`param_${param}_data_${set}`]);
  const { isMetric } = read();
  const changes: Parameters<App['updateExerciseAndBlock']>[0] = { id, isMetric };
  for (const param of params) {
    const key = `param_${param}_data_${set}` as const;
    const number = random.upTo(4000) + 1;
    const typed = random.isTrue(0.05) ? 'MAX' : String(random.isTrue(0.5) ? number / 10 : number);
    const value = isTyped ? typed : String(read()[key]);
    if (isTyped) {
      changes[key] = value;
      // While it is typed, only the screen hears of it.
      dispatch(updateExerciseView({ id, [key]: value.slice(0, 1) }));
    }
    diary.note(`exercise ${id}, ${key}`, value, ({ exerciseLookup }) => {
      const now = find(exerciseLookup, id);
      return param === weight ? weightAsEntered(value, { isMetric }, now, now?.[key]) : now?.[key];
    });
  }
  if (isTyped && random.isTrue(0.1)) {
    meanwhile();
    await seconds(random.oneOf([0.5, 3]));
  }

  const key = `param_${set}_made` as const;
  const isMade = Number(exercise[key]) === 2 || (Number(exercise[key]) !== 1 && random.isTrue(0.8));
  changes[key] = isMade ? 1 : 2;
  changes.instanceSetCount = Math.max(read().instanceSetCount, set);
  const { exerciseId } = read();
  diary.note(`exercise ${id}, ${key}`, changes[key], (training) => find(training.exerciseLookup, id)?.[key]);
  diary.note(
    `exercise ${id}, what it is`,
    exerciseId,
    (training) => find(training.exerciseLookup, id)?.exerciseId,
  );
  dispatch(updateExerciseAndBlock(changes));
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

function moveSession({ app: { dispatch, getState, rescheduleSessionAction }, random, diary }: Person) {
  const { training } = getState();
  const [id, session] = random.oneOf(entries(training.sessionLookup));
  const date = random.oneOf(Object.keys(daysAround(training, id)));
  diary.note(`session ${id}, day`, date, (training) => find(training.sessionLookup, id)?.dateString);
  diary.note(`session ${id}, days that list it`, date, (training) => {
    const days = daysAround(training, id);
    return Object.keys(days).filter((day) => days[day].includes(id));
  });
  dispatch(rescheduleSessionAction(session, date));
}

function answerSurvey({ app: { dispatch, getState, setSurveyData }, random, diary }: Person) {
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

export const ASIDES = [scoreBlock, reflect, moveSession, answerSurvey];
