import type { AppDispatch, RootState } from '@/app/store';
import { ask, type Call, isFinal, randomKey } from '@/core/server/ask';
import { getAuthState } from '@/core/user/authStore';
import { reportFailure } from '../feedback';
import { ACTIONS, type Posted, waitingIn } from './outbox';
import { resendLater, resendSoon } from './resending';

type GetState = () => RootState;

/** The lines that are being sent, by user: whoever signs in next does not wait for a call of the user before. */
const underWay = new Map<string, Promise<void>>();

type Arrival = (posted: Posted, reply: object) => void;
const arrivals = new Set<Arrival>();

/** Calls back with the server's answer, just before the entry leaves the outbox. */
export function onArrival(listener: Arrival) {
  arrivals.add(listener);
  return () => void arrivals.delete(listener);
}

/**
 * Hands something to the outbox: it is on the device within a second and goes out by itself, after all that was
 * posted in the same line before. Answers the key under which it waits.
 */
export const post =
  (line: string, name: string, call: Call, about?: Pick<Posted, 'sessionId' | 'isChoice'>) =>
  (dispatch: AppDispatch): string => {
    const posted = { key: randomKey(), line, name, call, ...about };
    dispatch({ type: ACTIONS.POSTED, posted });
    dispatch(sendLine(line));
    return posted.key;
  };

/** Sends something again that the server has refused. */
export const postAgain = (key: string) => (dispatch: AppDispatch, getState: GetState) => {
  dispatch({ type: ACTIONS.SEND_AGAIN, key });
  const posted = getState().outbox[key];
  if (posted) dispatch(sendLine(posted.line));
};

export const removePosted = (key: string) => ({ type: ACTIONS.REMOVED, key });

const sendLine =
  (line: string) =>
  (dispatch: AppDispatch): Promise<void> => {
    const ofUser = `${getAuthState().session?.id} ${line}`;
    const current = underWay.get(ofUser);
    if (current) return current;
    const sending = dispatch(sendInOrder(line)).finally(() => underWay.delete(ofUser));
    underWay.set(ofUser, sending);
    return sending;
  };

const sendInOrder = (line: string) => async (dispatch: AppDispatch, getState: GetState) => {
  for (;;) {
    const next = waitingIn(getState().outbox, line).find(({ refusal }) => !refusal);
    if (!next) return;
    const { path, ...call } = next.call;
    const { data, error } = await ask(path, { ...call, key: next.key });
    if (error && !isFinal(error)) {
      resendLater();
      return;
    }
    if (error) {
      dispatch(
        next.isChoice ? removePosted(next.key) : { type: ACTIONS.REFUSED, key: next.key, refusal: error },
      );
      dispatch(reportFailure(`${next.name} Not Sent`, error));
    } else {
      for (const arrive of arrivals) arrive(next, data);
      dispatch({ type: ACTIONS.SENT, key: next.key });
      resendSoon();
    }
  }
};

/** Sends all that waits, one line beside the other. */
export const sendOutbox = () => async (dispatch: AppDispatch, getState: GetState) => {
  const lines = new Set(Object.values(getState().outbox).map(({ line }) => line));
  await Promise.all([...lines].map((line) => dispatch(sendLine(line))));
};
