import type { AppDispatch, RootState } from '@/app/store';
import { FEEDBACK_TYPES, reportFailure, setFeedback } from '@/core/feedback';
import { resendLater, resendSoon } from '@/core/outbox/resending';
import { ask, type Failure, isFinal } from '@/core/server/ask';
import { getAuthState } from '@/core/user/authStore';
import { fetchSessionTemplates } from '@/planning/api';
import { getTeamTemplatesForDay, keepWorkouts } from '@/planning/loading';
import { planOf, type TemplateState } from '@/planning/template';
import { tellOfLaterNotes } from '@/training/laterNotes';
import { nextMoment, wasDeleted } from '@/training/moments';
import { noteSavedValues } from './ownWords';
import { typedTexts } from './typedTexts';
import { ACTIONS, momentKey, type PlanRecord, type PlanValues, valuesIn } from './unsavedPlans';

type GetState = () => RootState;

/** The calls that are under way. */
const sending = new Map<PlanRecord, Promise<Failure | undefined>>();

/**
 * What goes out next of a record, and when it was written. Each value has a call of its own, except those of an exercise's
 * sets, which belong together. Titles and instructions go first: of a published session the server still takes them, and
 * refuses the rest.
 */
function nextOf(record: PlanRecord, unsaved: PlanValues) {
  const { title, instruction, ...values } = valuesIn(unsaved);
  const momentOf = (name: string) => unsaved[momentKey(name)];
  if (instruction !== undefined) return { values: { instruction }, enteredAt: momentOf('instruction') };
  if (title !== undefined) return { values: { title }, enteredAt: momentOf('title') };
  const names = Object.keys(values);
  if (record.startsWith('workoutSetExercises')) {
    const enteredAt = Object.fromEntries(names.map((name) => [name, momentOf(name)]));
    return { values, enteredAt, kinds: unsaved.kinds };
  }
  const [name] = names;
  return { values: { [name]: values[name] }, enteredAt: momentOf(name) };
}

/** The server's flags are numbers. */
const toBody = (values: PlanValues) =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, typeof value === 'boolean' ? Number(value) : value]),
  );

/** What somebody else has written later than what was sent. */
type WrittenReply = { stands?: PlanValues & { instruction?: string } };

const sendAllOf =
  (record: PlanRecord) =>
  async (dispatch: AppDispatch, getState: GetState): Promise<Failure | undefined> => {
    for (;;) {
      const unsaved = getState().unsavedPlans[record];
      if (!unsaved) {
        sending.delete(record);
        return undefined;
      }
      const { values, ...about } = nextOf(record, unsaved);
      const { data, error } = await ask<WrittenReply>(`v5/${record}`, {
        method: 'PUT',
        body: { ...toBody(values), ...about },
      });
      if (error && !isFinal(error)) {
        sending.delete(record);
        dispatch(tryAgainLater());
        return error;
      }
      const later = data?.stands;
      if (!error) noteSavedValues(record, { ...values, ...later });
      resendSoon();
      // What was typed again meanwhile, even the same, is newer than what the server was told: it goes out once more.
      const { [record]: now = {} } = getState().unsavedPlans;
      const isStill = ([name]: [string, unknown]) => now[momentKey(name)] === unsaved[momentKey(name)];
      const saved = Object.fromEntries(Object.entries(values).filter(isStill));
      dispatch({ type: ACTIONS.PLAN_SAVED, record, values: saved });
      if (later) {
        tellOfLaterNotes({ notes: String(values.instruction) }, { notes: later.instruction });
        dispatch(reloadWorkout(workoutOf(getState().template, record)));
      }
      if (error) dispatch(giveUp(record, error));
    }
  };

/** Sends what is unsaved of a record: one call at a time, and what is written meanwhile goes out with the next. */
export const sendPlan = (record: PlanRecord) => (dispatch: AppDispatch, getState: GetState) => {
  const current = sending.get(record);
  if (current || !getState().unsavedPlans[record]) return current;
  const started = dispatch(sendAllOf(record));
  sending.set(record, started);
  return started;
};

/** Sends all that the server lacks of what was written; answers why, if it still lacks anything. */
export const sendPlans = () => async (dispatch: AppDispatch, getState: GetState) => {
  for (const keepText of typedTexts) keepText();
  const records = Object.keys(getState().unsavedPlans) as PlanRecord[];
  const failures = await Promise.all(records.map((record) => dispatch(sendPlan(record))));
  return failures.find((failure) => failure !== undefined);
};

function workoutOf({ workoutSetLookup, workoutSetExerciseLookup }: TemplateState, record: PlanRecord) {
  const [kind, id] = record.split('/');
  if (kind === 'workouts') return Number(id);
  const block = kind === 'workoutSets' ? Number(id) : workoutSetExerciseLookup[Number(id)]?.workoutSetId;
  return workoutSetLookup[block]?.workoutId;
}

/** Whether the record is still part of its session, as this device knows it; undefined when the session is not loaded. */
export function isListed(template: TemplateState, record: PlanRecord) {
  const [kind, id] = record.split('/');
  const workout = template.workoutLookup[workoutOf(template, record)];
  if (kind === 'workouts') return true;
  return workout?.workoutSets.some((blockId) =>
    kind === 'workoutSets'
      ? blockId === Number(id)
      : template.workoutSetLookup[blockId]?.workoutSetExercises.includes(Number(id)),
  );
}

const giveUp =
  (record: PlanRecord, failure: Failure) => async (dispatch: AppDispatch, getState: GetState) => {
    const { template } = getState();
    const workoutId = workoutOf(template, record);
    const session = planOf(template, workoutId);
    // People who have deleted the session, or this part of it, on this device don't miss the change.
    if (isListed(template, record) === false || (session && wasDeleted(session.id))) return;
    dispatch(reportFailure('Change Not Saved', failure));
    await dispatch(reloadWorkout(workoutId));
  };

/** Sessions whose blocks may differ on the server, as a change of them got no answer. They are to be reloaded. */
const doubtful = new Set<number>();

/** Shows a session as the server has it. One that is not loaded needs no call: it is loaded when somebody opens it. */
export const reloadWorkout = (workoutId: number) => async (dispatch: AppDispatch, getState: GetState) => {
  doubtful.add(workoutId);
  const { template } = getState();
  const planned = planOf(template, workoutId);
  let failure: Failure | undefined;
  if (planned) failure = await dispatch(getTeamTemplatesForDay(planned.teamId, planned.date));
  else if (workoutId in template.workoutLookup) failure = await dispatch(reloadTemplates());
  if (failure && !isFinal(failure)) dispatch(tryAgainLater());
  else doubtful.delete(workoutId);
  return failure;
};

const reloadTemplates = () => async (dispatch: AppDispatch) => {
  const askedAt = nextMoment();
  const { data, error } = await fetchSessionTemplates();
  if (data) dispatch(keepWorkouts(data, askedAt));
  return error;
};

let wasTold = false;

const tryAgainLater = () => (dispatch: AppDispatch, getState: GetState) => {
  if (!wasTold && getAuthState().session && Object.keys(getState().unsavedPlans).length > 0) {
    wasTold = true;
    dispatch(
      setFeedback(
        'Not Sent Yet',
        'What you wrote is kept on this device and goes out as soon as the server answers.',
        FEEDBACK_TYPES.INFO,
      ),
    );
  }
  resendLater();
};

/** Sends what is unsent, and reloads the sessions in `doubtful`. */
export const catchUp = () => async (dispatch: AppDispatch) => {
  const notSent = await dispatch(sendPlans());
  const notLoaded = await Promise.all([...doubtful].map((workoutId) => dispatch(reloadWorkout(workoutId))));
  if (!notSent && notLoaded.every((failure) => failure === undefined)) wasTold = false;
};
