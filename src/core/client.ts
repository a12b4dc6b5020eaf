import { appVersion } from '@/platform/device';
import { localFile } from '@/platform/localFile';
import { LOCAL_SERVER } from '@/platform/localServer';
import { getAuthState, signOut } from './authStore';
import { firstFrame } from './firstFrame';
import { console } from './logger';
import { reset } from './navigation';
import { ACTIONS, getRequestState, getRequestStore } from './requestStore';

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

/** Nothing comes of a call whose session has ended: the user is signed out by then. */
export type Reply<T> = (T & Hidden) | Refusal | undefined;

export type RequestOptions = { method?: string; headers?: Record<string, string>; body?: string };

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

const LONGEST_CALL_MS = 30_000;

/** Sends a call and reads the whole answer. For calls that follow rules of their own; the others go below. */
export async function send(path: string, options: RequestOptions) {
  const drawing = firstFrame();
  if (drawing) await drawing;
  // A weak network holds a call open for minutes, and with it whatever waits to go out next.
  const call = new AbortController();
  const { outages } = getRequestState();
  const ending = setTimeout(() => call.abort(), LONGEST_CALL_MS);
  const { method = 'GET' } = options;
  const contentType: Record<string, string> = method === 'GET' ? {} : { 'Content-Type': 'application/json' };
  try {
    const response = await fetch(urlFormatter(path), {
      ...options,
      headers: { ...contentType, ...options.headers },
      signal: call.signal,
    });
    return { response, text: await response.text(), outages };
  } finally {
    clearTimeout(ending);
  }
}

/** Calls the server as the signed-in user. */
export async function authenticatedFetch<T>(path: string, options: RequestOptions = {}): Promise<Reply<T>> {
  const token = getAuthState().session?.session_id;
  const { response, text, outages } = await send(path, {
    ...options,
    headers: {
      ...options.headers,
      ...(token && { 'Session-Token': token }),
      'X-Mobile-App-Version': appVersion,
    },
  });
  noteServerState(response.status, outages);
  // Somebody else may have signed in meanwhile: what was for the one before is not for them.
  if (token !== getAuthState().session?.session_id) return undefined;

  const reply = parseRecord(text) ?? response;
  // Hidden, so that no copy of the reply and nothing stored carries them along.
  Object.defineProperty(reply, 'hasHttpError', { value: response.status !== HTTP_STATUS.OK });
  if (reply === response) Object.defineProperty(reply, 'errorText', { value: text || 'Unknown Error' });
  if (response.status === HTTP_STATUS.FORBIDDEN && isVerdict(reply)) {
    if (token) endSession();
    return undefined;
  }
  return reply as Reply<T>;
}

/** For calls without a session: the JSON value as it comes, or the response itself where there is none. */
export async function unauthenticatedFetch<T>(
  path: string,
  options: RequestOptions = {},
): Promise<T | Response> {
  // The rest of these paths is a user name or the secret of a password reset.
  const call = path.replace(/\?.*|(verifyPasswordReset\/).*/, '$1');
  console.log(`Network: ${options.method ?? 'GET'} request to ${call}`);
  const { response, text, outages } = await send(path, options);
  console.log(`Network: Received ${call}`);
  noteServerState(response.status, outages);
  const body = parse(text);
  return body === undefined ? response : (body as T);
}

export type UploadedFile = { fullPath: string; thumbFullPath?: string; rotation?: number };

/** Sends a photo or video of the device; rejects unless the server has stored it. */
export async function authenticatedFileUpload(
  path: string,
  uri: string,
  type: string,
  onProgress?: (fraction: number, totalBytes: number, sentBytes: number) => void,
): Promise<{ data: UploadedFile }> {
  const token = getAuthState().session?.session_id;
  const form = new FormData();
  form.append('file', await localFile(uri, type));

  const request = new XMLHttpRequest();
  request.open('POST', urlFormatter(path));
  request.setRequestHeader('Session-Token', token ?? '');
  request.upload.onprogress = ({ loaded, total }) => onProgress?.(loaded / total, total, loaded);
  return new Promise((resolve, reject) => {
    request.onload = () => {
      const data = parseRecord(request.responseText) as UploadedFile | undefined;
      if (token !== getAuthState().session?.session_id) reject(new Error('The upload was for another user'));
      else if (request.status === HTTP_STATUS.OK && data) resolve({ data });
      else reject(new Error(`The upload was refused with status ${request.status}`));
    };
    request.onerror = () => reject(new Error('The upload did not reach the server'));
    request.send(form);
  });
}

/** Any answer tells whether the server is at work; that it is within reach, only one to a call made since the last outage. */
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

/** For a session that the server takes no longer: the user has to start again. */
export function endSession() {
  signOut({ isForced: true });
  reset('Welcome');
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
