import { now } from '@/core/device/clock';
import { console } from '@/core/logger';
import { getAuthState } from '@/core/user/authStore';
import { callServer, HTTP_STATUS, isGood, isVerdict, type Refusal } from './client';
import { getRequestState } from './requestStore';

/** Why nothing came of a call. */
export type Failure =
  /** No answer: no connection, or one too weak. What was asked for may have been done all the same. */
  | { reason: 'offline' }
  | { reason: 'maintenance' }
  /** Something before the server answered in its place. What was asked for may have been done all the same. */
  | { reason: 'outage' }
  /** The session ended, or another user's began, before the answer came. */
  | { reason: 'signedOut' }
  /** There is no such record, or not for this user: somebody else may have deleted it. */
  | { reason: 'gone' }
  | {
      reason: 'refused';
      status: number;
      message?: string;
      /** What is wrong with which field of the call's body, where the server tells. */
      fields?: Record<string, string>;
    };

const NOT_ACCEPTED: number[] = [HTTP_STATUS.BAD_REQUEST, HTTP_STATUS.CONFLICT, HTTP_STATUS.PAYLOAD_TOO_LARGE];

/** Trying again can't help: the record is gone, or the server does not take what it was sent. */
export const isFinal = (failure: Failure) =>
  failure.reason === 'gone' || (failure.reason === 'refused' && NOT_ACCEPTED.includes(failure.status));

/** Nobody knows what became of the call: it may have been done all the same. */
export const isUnanswered = (failure?: Failure) =>
  failure?.reason === 'offline' || failure?.reason === 'outage';

/** What the server had to say: the data, or why there is none. */
export type Answer<Data> = { data: Data; error?: undefined } | { data?: undefined; error: Failure };

export type Call = {
  path: string;
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  body?: object;
  /** The call makes something new: repeated after a lost answer, it does not make a second one. */
  creates?: boolean;
  /** In place of `creates`, for callers that store their calls: so two equal messages have a key each, and both go out. */
  key?: string;
  /** For who is not signed in: sign-up and passwords. */
  isOpen?: boolean;
};

/** Calls the server. Never rejects. */
export async function ask<Data = object>(
  path: string,
  { method, body, creates, key, isOpen }: Omit<Call, 'path'> = {},
): Promise<Answer<Data>> {
  const payload = body && JSON.stringify(body);
  const creation = creates ? creationOf(`${method} ${path} ${payload}`) : undefined;
  const idempotencyKey = key ?? creation?.key;
  try {
    const reply = await callServer<Data>(path, {
      isOpen,
      ...(method && { method }),
      ...(payload && { body: payload }),
      ...(idempotencyKey && { headers: { 'Idempotency-Key': idempotencyKey } }),
    });
    if (reply && isGood(reply)) return { data: reply };
    creation?.fail();
    return { error: reply ? judge(reply as Refusal) : { reason: 'signedOut' } };
  } catch (error) {
    creation?.fail();
    // The log gets only the start of the path: the rest may be a user name, or the secret of a password reset.
    return { error: noAnswer(path.replace(/\?.*|(verifyPasswordReset\/).*/, '$1'), error) };
  }
}

/**
 * For calls that somebody waits for. One without an answer may have been carried out all the same: sent once more, it gets
 * the server's word on that. Only for calls that can be repeated: they ask for a state, or for something new with `creates`.
 */
export async function askAgain<Data = object>(...call: Parameters<typeof ask>): Promise<Answer<Data>> {
  const answer = await ask<Data>(...call);
  return isUnanswered(answer.error) ? ask<Data>(...call) : answer;
}

export function noAnswer(call: string, error: unknown): Failure {
  if (getRequestState().maintenanceMode) return { reason: 'maintenance' };
  console.warn(`No answer from ${call}`, error);
  return { reason: 'offline' };
}

export function judge(reply: Refusal): Failure {
  if (!isVerdict(reply)) return { reason: 'outage' };
  // Field messages come as a list, which has no status of its own.
  if (Array.isArray(reply)) {
    const fields = messagesByField(reply);
    return { reason: 'refused', status: HTTP_STATUS.BAD_REQUEST, message: Object.values(fields)[0], fields };
  }
  const { status = HTTP_STATUS.BAD_REQUEST, message } = reply;
  return status === HTTP_STATUS.NOT_FOUND ? { reason: 'gone' } : { reason: 'refused', status, message };
}

/** Of a list such as `[{ email: 'Already taken' }]`. Of two messages for one field the first holds. */
const messagesByField = (reply: object[]): Record<string, string> =>
  Object.fromEntries(
    reply
      .flatMap((entry) => Object.entries(entry))
      .filter(([, message]) => typeof message === 'string')
      .reverse(),
  );

const SAME_WISH_MS = 10 * 60_000;
let failedCreations: { wish: string; key: string; failedAt: number }[] = [];

/**
 * People who get no answer and try again want one thing, not two: the repeat carries the key of the call that failed. So
 * does a repeat after a refusal: that may come from a gateway, while the server has done what it was asked. An equal call
 * made while the first one is still under way is meant as a second thing, and gets a key of its own.
 */
function creationOf(call: string) {
  const wish = `${getAuthState().session?.id} ${call}`;
  const isRecent = ({ failedAt }: { failedAt: number }) => now() - failedAt < SAME_WISH_MS;
  const repeated = failedCreations.find((failed) => failed.wish === wish && isRecent(failed));
  failedCreations = failedCreations.filter((failed) => failed !== repeated && isRecent(failed));
  const key = repeated?.key ?? randomKey();
  return { key, fail: () => failedCreations.push({ wish, key, failedAt: now() }) };
}

export const randomKey = () =>
  Array.from({ length: 4 }, () => Math.random().toString(36).slice(2, 10).padEnd(8, '0')).join('');
