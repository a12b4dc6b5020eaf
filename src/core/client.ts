import { AUTH_ACTIONS, getAuthState, getAuthStore } from './authStore';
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

/** Nothing came when the server refused the session: the user is signed out by then. */
export type Reply<T> = (T & Hidden) | Refusal | undefined;

export type RequestOptions = { method?: string; headers?: Record<string, string>; body?: string };

/** The server did what it was asked. */
export function isGood<T>(reply: Reply<T>): reply is T & Hidden {
  if (!reply || reply.hasHttpError || 'errorText' in reply) return false;
  const { status } = reply as Refusal;
  return status === undefined || status === HTTP_STATUS.OK;
}

/** The full address of a server path. */
export function urlFormatter(path: string) {
  return `${getRequestState().configuration.api}${path.replace(/^\//, '')}`;
}

export async function authenticatedFetch<T>(path: string, options: RequestOptions = {}): Promise<Reply<T>> {
  const token = getAuthState().session?.session_id;
  const reply = await fetch(urlFormatter(path), {
    ...options,
    headers: { ...options.headers, 'Session-Token': token ?? '' },
  });
  if (reply.status === HTTP_STATUS.FORBIDDEN) {
    getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGOUT });
    reset('Welcome');
    return undefined;
  }
  getRequestStore().dispatch({ type: ACTIONS.MAINTENANCE_MODE_OFF });
  const body = await reply.json();
  return Object.defineProperty(body, 'hasHttpError', { value: !reply.ok });
}

/** For calls without a session. The reply comes as it is, without `hasHttpError`. */
export async function unauthenticatedFetch<T>(
  path: string,
  options: RequestOptions = {},
): Promise<T | Response> {
  const reply = await fetch(urlFormatter(path), options);
  return reply.json();
}

export type UploadedFile = { fullPath: string; thumbFullPath?: string; rotation?: number };
export type UploadProgress = (fraction: number, totalBytes: number, sentBytes: number) => void;

export declare function authenticatedFileUpload(
  path: string,
  uri: string,
  type: string,
  onProgress?: UploadProgress,
): Promise<{ data: UploadedFile }>;
