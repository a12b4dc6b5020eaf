import { getAuthState } from './authStore';
import { authenticatedFetch, HTTP_STATUS, isGood, isVerdict, type Refusal } from './client';
import { console } from './logger';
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
  | { reason: 'refused'; status: number; message?: string };

/** What the server had to say: the data, or why there is none. */
export type Answer<Data> = { data: Data; error?: undefined } | { data?: undefined; error: Failure };

export type Call = {
  path: string;
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  body?: object;
  /** The call makes something new: repeated after a lost answer, it does not make a second one. */
  creates?: boolean;
};

/** Calls the server as the signed-in user. Never rejects. */
export async function ask<Data = object>(
  path: string,
  { method, body, creates }: Omit<Call, 'path'> = {},
): Promise<Answer<Data>> {
  const payload = body && JSON.stringify(body);
  const creation = creates ? creationOf(`${method} ${path} ${payload}`) : undefined;
  try {
    const reply = await authenticatedFetch<Data>(path, {
      ...(method && { method }),
      ...(payload && { body: payload }),
      ...(creation && { headers: { 'Idempotency-Key': creation.key } }),
    });
    if (!reply) return { error: { reason: 'signedOut' } };
    if (!isGood(reply)) return { error: judge(reply as Refusal) };
    creation?.end();
    return { data: reply };
  } catch (error) {
    if (getRequestState().maintenanceMode) return { error: { reason: 'maintenance' } };
    console.warn(`No answer from ${path}`, error);
    return { error: { reason: 'offline' } };
  }
}

function judge(reply: Refusal): Failure {
  if (!isVerdict(reply)) return { reason: 'outage' };
  // Field messages come as a list, which has no status of its own.
  const { status = HTTP_STATUS.BAD_REQUEST, message } = reply;
  if (status === HTTP_STATUS.NOT_FOUND) return { reason: 'gone' };
  return { reason: 'refused', status, message: message ?? fieldMessage(reply) };
}

/** The first message of a list such as `[{ email: 'Already taken' }]`. */
function fieldMessage(reply: unknown) {
  if (!Array.isArray(reply)) return undefined;
  const [message] = Object.values(reply[0] ?? {});
  return typeof message === 'string' ? message : undefined;
}

const SAME_WISH_MS = 10 * 60_000;
const unanswered = new Map<string, { key: string; since: number }>();

/**
 * Who gets no answer and tries again wants one thing, not two: the repeat carries the first one's key. A refusal in
 * between may come from elsewhere, and tells nothing of the first.
 */
function creationOf(call: string) {
  const wish = `${getAuthState().session?.id} ${call}`;
  const earlier = unanswered.get(wish);
  const isRepeat = earlier && Date.now() - earlier.since < SAME_WISH_MS;
  const { key } = isRepeat ? earlier : { key: randomKey() };
  unanswered.set(wish, { key, since: Date.now() });
  return { key, end: () => unanswered.delete(wish) };
}

const randomKey = () =>
  Array.from({ length: 4 }, () => Math.random().toString(36).slice(2, 10).padEnd(8, '0')).join('');
