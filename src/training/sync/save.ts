import type { AppDispatch, Device, RootState } from '@/app/store';
import { explain, FEEDBACK_TYPES, reportFailure, setFeedback } from '@/core/feedback';
import { console } from '@/core/logger';
import { resendLater, resendSoon } from '@/core/outbox/resending';
import { type Answer, type Failure, isFinal } from '@/core/server/ask';
import { outdate } from '@/core/server/serverData';
import { getAuthState } from '@/core/user/authStore';
import { showLoggedItem } from '@/library/exercises/itemChanges';
import { getProgramsInRange } from '../loading';
import { find } from '../lookup';
import { type Kind, noteSave } from '../moments';
import { ACTIONS, type TrainingAction, type TrainingState } from '../training';

export type SaveThunk = (
  dispatch: AppDispatch,
  getState: () => RootState,
  device: Device,
) => Promise<Failure | undefined>;

const underWay = new Map<string, Promise<void>>();

/** What can be saved, by the name that a message shows. The value is the kind of record whose turn the save takes. */
const KINDS = {
  Exercise: 'Exercise',
  Block: 'Block',
  Session: 'Session',
  Title: 'Session',
  Move: 'Session',
  Series: 'Session',
  Answer: 'Survey',
} as const satisfies Record<string, Kind>;

type Saved = keyof typeof KINDS;

/** What the server will not take as it is. It stays on the device, and goes out again once it has changed. */
const refusals: { name: Saved; id: number; entry: unknown; failure: Failure }[] = [];

/** Tells one entry in a record from the next: each has a new `enteredAt`. The rest of the record may change by a load. */
const entryIn = (value: unknown) => (value as { enteredAt?: unknown }).enteredAt ?? value;

/**
 * One call at a time for each record: two on the way at once could arrive in the wrong order. Each user has turns of their
 * own: a call that still hangs after a sign-out does not hold up the next user.
 */
export async function inTurn<Result>(record: `${Kind} ${number}` | 'all moves', call: () => Promise<Result>) {
  const ofUser = `${getAuthState().session?.id} ${record}`;
  while (underWay.has(ofUser)) await underWay.get(ofUser);
  const turn = Promise.withResolvers<void>();
  underWay.set(ofUser, turn.promise);
  try {
    return await call();
  } finally {
    underWay.delete(ofUser);
    turn.resolve();
  }
}

/** Whether something was saved since figures such as records were loaded. */
export const figures = { areOld: false };

/**
 * Sends one thing as it is stored now, unless the server has it. The reply confirms what was sent; what was entered since stays
 * unsaved.
 */
export const save =
  <T, Data extends object>(
    name: Saved,
    id: number,
    unsaved: (state: RootState) => T | undefined,
    send: (value: T, state: RootState) => Promise<Answer<Data>>,
    saved: TrainingAction | ((data: Data | undefined, sent: T) => TrainingAction),
  ): SaveThunk =>
  (dispatch, getState) => {
    const kind = KINDS[name];
    return inTurn(`${kind} ${id}`, async () => {
      const value = unsaved(getState());
      if (value === undefined) return undefined;
      const entry = entryIn(value);
      const known = refusals.find(
        (refused) => refused.name === name && refused.id === id && refused.entry === entry,
      );
      if (known) return known.failure;
      const { data, error } = await send(value, getState());
      // A record that somebody has deleted counts as saved: there is nothing left to change.
      if (error && error.reason !== 'gone') {
        console.warn(`${name} failed to save:`, id, error);
        if (isFinal(error)) {
          refusals.push({ name, id, entry, failure: error });
          dispatch(tellOfRefusal(name, titleOf(getState().training, kind, id), error));
        } else resendLater();
        return error;
      }
      noteSave(kind, id);
      figures.areOld = true;
      const { libraryId, athleteId } = loggedItemOf(getState().training, kind, id);
      if (libraryId) {
        outdate({ type: 'Logged', id: libraryId });
        if (!athleteId) showLoggedItem(libraryId);
      }
      const unsavedNow = unsaved(getState());
      if (unsavedNow !== undefined && entryIn(unsavedNow) === entry) {
        dispatch(typeof saved === 'function' ? saved(data, value) : saved);
      }
      resendSoon();
      dispatch(compareDay(sessionIdOf(getState().training, kind, id), error !== undefined));
      return undefined;
    });
  };

const tellOfRefusal = (name: Saved, title = 'Your session', failure: Failure) =>
  setFeedback(
    `${name} Not Saved`,
    `${title}: ${explain(failure)}\nWhat you entered stays on this device. It is sent again once you change it.`,
    FEEDBACK_TYPES.ERROR,
  );

function titleOf({ blockLookup, exerciseLookup, sessionLookup }: TrainingState, kind: Kind, id: number) {
  if (kind === 'Exercise') return find(exerciseLookup, id)?.title;
  return (kind === 'Block' ? find(blockLookup, id) : find(sessionLookup, id))?.title;
}

function sessionIdOf({ blockLookup, exerciseLookup }: TrainingState, kind: Kind, id: number) {
  if (kind === 'Exercise') return find(exerciseLookup, id)?.sessionId;
  return kind === 'Block' ? find(blockLookup, id)?.sessionId : id;
}

/** The exercise or the circuit whose history a save has changed, and whose history it is, if a coach has logged it. */
function loggedItemOf({ blockLookup, exerciseLookup }: TrainingState, kind: Kind, id: number) {
  const exercise = kind === 'Exercise' ? find(exerciseLookup, id) : undefined;
  const block = kind === 'Block' ? find(blockLookup, id) : undefined;
  return {
    libraryId: exercise?.exerciseId ?? block?.comboId,
    athleteId: exercise?.athleteId ?? block?.athleteId,
  };
}

const lookedFor = new Set<number>();

/**
 * A save has told whether a session is still there. If its day says otherwise, that is loaded again: somebody has deleted
 * the session, or what was logged in a deleted one has brought it back.
 */
const compareDay =
  (sessionId: number | undefined, isGone: boolean) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    const findSession = () => {
      const { sessionLookup, dateLookup, contextDateLookup } = getState().training;
      const session = sessionId === undefined ? undefined : find(sessionLookup, sessionId);
      const days = session?.athleteId ? contextDateLookup[session.athleteId] : dateLookup;
      // Not known while the day isn't loaded.
      return session && { ...session, isListed: days?.[session.dateString]?.includes(session.id) };
    };
    const session = findSession();
    if (!session || session.isLocalToDevice || lookedFor.has(session.id)) return;
    let hasAthleteLeft = false;
    if ((session.isListed !== false) === isGone) {
      lookedFor.add(session.id);
      const notLoaded = await dispatch(getProgramsInRange([session.dateString], session.athleteId));
      hasAthleteLeft = notLoaded?.reason === 'gone';
      lookedFor.delete(session.id);
    }
    // Whoever has deleted the session on this device is told nothing: its record is gone here, too.
    if (isGone && !session.isGone && (hasAthleteLeft || findSession()?.isListed === false)) {
      const title = 'Session Not Saved';
      dispatch({ type: ACTIONS.SESSION_GONE, id: session.id });
      dispatch(
        hasAthleteLeft
          ? setFeedback(title, 'You don’t coach this athlete any more.', FEEDBACK_TYPES.ERROR)
          : reportFailure(title, { reason: 'gone' }),
      );
    }
  };
