import { now } from '@/core/device/clock';
import { firstFrame } from '@/core/device/firstFrame';
import { getAuthState, signOut } from '@/core/user/authStore';
import { appVersion } from '@/platform/device/device';
import { LOCAL_SERVER } from '@/platform/device/localServer';
import { closeWindows } from '@/platform/windows/windows';
import { compareUnits, knownUnit } from './accountUnit';
import { ACTIONS, getRequestState, getRequestStore } from './requestStore';
import { compareClocks } from './serverClock';

export const HTTP_STATUS = {
  OK: 200,
  NOT_MODIFIED: 304,
  BAD_REQUEST: 400,
  UNAUTHORIZED: 401,
  FORBIDDEN: 403,
  NOT_FOUND: 404,
  NOT_ACCEPTABLE: 406,
  REQUEST_TIMEOUT: 408,
  CONFLICT: 409,
  PAYLOAD_TOO_LARGE: 413,
  UNPROCESSABLE_ENTITY: 422,
  UPGRADE_REQUIRED: 426,
  TOO_MANY_REQUESTS: 429,
  INTERNAL_SERVER_ERROR: 500,
  NOT_IMPLEMENTED: 501,
  BAD_GATEWAY: 502,
  SERVICE_UNAVAILABLE: 503,
  GATEWAY_TIMEOUT: 504,
} as const;

type Hidden = { readonly hasHttpError: boolean };

/** A refusal, or a reply whose body is no JSON object or list (then with its text). */
export type Refusal = Hidden & {
  readonly status?: number;
  readonly message?: string;
  readonly errorText?: string;
};

/** Undefined when the session has ended, or another user has signed in, before the answer came. */
export type Reply<T> = (T & Hidden) | Refusal | undefined;

type RequestOptions = { method?: string; headers?: Record<string, string>; body?: string };

/** The server did what it was asked. */
export function isGood<T>(reply: Reply<T>): reply is T & Hidden {
  if (!reply || reply.hasHttpError || 'errorText' in reply) return false;
  const { status } = reply as Refusal;
  return status === undefined || status === HTTP_STATUS.OK;
}

/** The full address of a server path. A local build talks to its own server, whatever is chosen. */
export function urlFormatter(path: string) {
  const base = process.env.EXPO_PUBLIC_ENV === 'LOCAL' ? LOCAL_SERVER : getRequestState().configuration.api;
  return base + path.replace(/^\//, '');
}

/**
 * The server itself said no: it names the status in the body, or the refused fields with their messages. Any other
 * error comes from something before it, such as a gateway or the login page of a wireless network.
 */
export const isVerdict = (reply: object) =>
  Array.isArray(reply)
    ? reply.length > 0
    : !('errorText' in reply) && 'status' in reply && typeof reply.status === 'number';

/** The server's words for why a session has ended. */
const ACCOUNT_DELETED = 'This account was deleted';

const LONGEST_CALL_MS = 30_000;

/** Sends a call and reads the whole answer. Only for calls that follow rules of their own: others use `callServer`. */
export async function send(path: string, options: RequestOptions) {
  const drawing = firstFrame();
  if (drawing) await drawing;
  // A weak network can hold a call open for minutes, and all that waits to go out after it. So it is ended before.
  const call = new AbortController();
  const { outages } = getRequestState();
  const ending = setTimeout(() => call.abort(), LONGEST_CALL_MS);
  const { method = 'GET' } = options;
  const contentType: Record<string, string> = method === 'GET' ? {} : { 'Content-Type': 'application/json' };
  const sentAt = now();
  try {
    const response = await fetch(urlFormatter(path), {
      ...options,
      headers: { ...contentType, ...options.headers },
      signal: call.signal,
    });
    return { response, text: await response.text(), outages, sentAt };
  } finally {
    clearTimeout(ending);
  }
}

/** Calls the server as the signed-in user; an open call goes out without the session, whoever is signed in. */
export async function callServer<T>(
  path: string,
  { isOpen = false, ...options }: RequestOptions & { isOpen?: boolean } = {},
): Promise<Reply<T>> {
  const tokenOfUser = () => (isOpen ? undefined : getAuthState().session?.session_id);
  const token = tokenOfUser();
  const unit = knownUnit();
  // Somebody else may sign in meanwhile. Neither the answer for the user before nor the failure of their call is for them.
  const isOutOfDate = () => token !== tokenOfUser();
  const headers = {
    ...options.headers,
    ...(token && { 'Session-Token': token }),
    'X-Mobile-App-Version': appVersion,
  };
  const answer = await send(path, { ...options, headers }).catch((error) => {
    if (!isOutOfDate()) throw error;
  });
  if (!answer) return undefined;
  const { response, text, outages, sentAt } = answer;
  noteServerState(response.status, outages);
  if (isOutOfDate()) return undefined;

  const reply = parseRecord(text) ?? response;
  // Hidden properties, so that they are neither copied nor stored with the reply's data.
  Object.defineProperty(reply, 'hasHttpError', { value: response.status !== HTTP_STATUS.OK });
  if (reply === response) Object.defineProperty(reply, 'errorText', { value: text || 'Unknown Error' });
  if (response.status === HTTP_STATUS.FORBIDDEN && !isOpen && isVerdict(reply)) {
    if (token) endSession((reply as Refusal).message === ACCOUNT_DELETED);
    return undefined;
  }
  // Only the server's own answers tell the time: the clock of a gateway or a router may stand at 1970.
  if (isGood(reply as Reply<T>)) compareClocks(response.headers.get('date'), sentAt);
  compareUnits(response.headers.get('weight-unit'), unit);
  return reply as Reply<T>;
}

/**
 * Any answer tells whether maintenance is under way. That the device is connected again is told only by a good answer to a
 * call that was made since the last outage: others may have come before it.
 */
function noteServerState(status: number, outagesBefore: number) {
  const store = getRequestStore();
  const { connectivity, outages, maintenanceMode } = getRequestState();
  if (status === HTTP_STATUS.SERVICE_UNAVAILABLE) {
    store.dispatch({ type: ACTIONS.MAINTENANCE_MODE_ON });
    throw 'Maintenance Mode Detected';
  }
  if (maintenanceMode) store.dispatch({ type: ACTIONS.MAINTENANCE_MODE_OFF });
  if (!connectivity && outages === outagesBefore && status === HTTP_STATUS.OK) {
    store.dispatch({ type: ACTIONS.CONNECTED });
  }
}

/** Signs out a user whose session the server no longer accepts. They can log in again, unless the account was deleted. */
export function endSession(isDeleted = false) {
  // Signing out removes all screens at once, so the windows above them are closed first.
  closeWindows(() => signOut({ isForced: true, isDeleted }));
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** The text's JSON object or list, if it holds one. */
export function parseRecord(text: string): object | undefined {
  const value = parse(text);
  return typeof value === 'object' && value !== null ? value : undefined;
}
