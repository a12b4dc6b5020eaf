/*
 * Collects from four parts of the store what has not reached the server, and turns such a
 * collection back into actions that restore it. Training records are copied out by id, while
 * plans, outbox and half-written texts go along whole. On the way back, the exercises, blocks and
 * sessions travel in one action, the surveys go through withoutQuestions, and each optional part
 * gets an action of its own if it is there.
 */
import { ACTIONS as OUTBOX_ACTIONS, type Outbox } from '@/core/outbox/outbox';
import { type HalfWritten, ACTIONS as MESSAGE_ACTIONS } from '@/messaging/conversation/halfWritten';
import { ACTIONS as PLAN_ACTIONS, type UnsavedPlans } from '@/planning/writing/unsavedPlans';
import { find, type Lookup } from '@/training/lookup';
import { withoutQuestions } from '@/training/survey';
import { ACTIONS, surveyDataLoaded, type UnsentMoves } from '@/training/training';
import { getUnsavedItems } from '@/training/unsavedItems';
import type { AppAction, RootState } from './store';

/**
 * An id that occurs twice ends up as one entry, since the ids become keys: [500, 500] gives a
 * single record 500.
 */
const pick = <T>(lookup: Lookup<T>, ids: number[]) =>
  Object.fromEntries(ids.map((id) => [id, find(lookup, id) as T]));

/** The records that hold what the server does not have yet; nothing when it has everything. */
export function getUnsent({
  training,
  unsavedPlans,
  outbox,
  halfWritten,
}: Pick<RootState, 'training' | 'unsavedPlans' | 'outbox' | 'halfWritten'>) {
  const items = getUnsavedItems(training);
  const isEmpty = (lookup: object) => Object.keys(lookup).length === 0;
  const others = [unsavedPlans, outbox, halfWritten];
  // Null takes both a count of zero and three lookups without keys. A single outbox entry is
  // enough for a result, even when no training item is unsaved.
  if (items.unsavedItemCount === 0 && others.every(isEmpty)) return null;
  // These ids are used twice below, for the session records and for their surveys. A session that
  // was also renamed or moved is listed repeatedly, which pick evens out.
  const answeredSessions = items.questions.map(({ sessionId }) => sessionId);
  return {
    exercises: pick(training.exerciseLookup, items.exercises),
    blocks: pick(training.blockLookup, items.blocks),
    sessions: pick(training.sessionLookup, [
      ...items.sessions,
      ...items.rescheduledSessions,
      ...items.renamedSessions,
      ...answeredSessions,
    ]),
    moves: { seriesMoves: training.seriesMoves, distantMoves: training.distantMoves },
    surveys: Object.fromEntries(answeredSessions.map((id) => [id, training.surveyLookup[id]])),
    plans: unsavedPlans,
    outbox,
    halfWritten,
  };
}

/** Records that were set aside. Earlier versions of the app did not have the optional ones. */
export type Unsent = Omit<
  NonNullable<ReturnType<typeof getUnsent>>,
  'moves' | 'plans' | 'outbox' | 'halfWritten'
> & {
  moves?: UnsentMoves;
  plans?: UnsavedPlans;
  outbox?: Outbox;
  halfWritten?: HalfWritten;
};

/** Puts records that were set aside back among the stored ones, where the next synchronization finds them. */
export const takeInUnsent = ({
  surveys,
  moves,
  plans,
  outbox,
  halfWritten,
  ...records
}: Unsent): AppAction[] => [
  { type: ACTIONS.UNSENT_RECORDS_TAKEN_IN, ...records },
  surveyDataLoaded(withoutQuestions({ questionLookup: {}, surveyLookup: surveys })),
  ...(moves ? [{ type: ACTIONS.UNSENT_MOVES_TAKEN_IN, ...moves }] : []),
  ...(plans ? [{ type: PLAN_ACTIONS.UNSENT_PLANS_TAKEN_IN, plans }] : []),
  ...(outbox ? [{ type: OUTBOX_ACTIONS.TAKEN_IN, entries: outbox }] : []),
  ...(halfWritten ? [{ type: MESSAGE_ACTIONS.TAKEN_IN, texts: halfWritten }] : []),
];
