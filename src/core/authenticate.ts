import type { SessionRecord } from './authStore';
import { parseRecord, send } from './client';
import { console } from './logger';

/** A refused login, a reply that is no JSON, or the network's error: none has a `session_id`. */
type LoginResult = SessionRecord | { status?: number; message?: string } | Response | Error;

async function logIn(path: string, credentials: object): Promise<LoginResult> {
  try {
    // A fresh address each time, or a cache may answer.
    const { response, text } = await send(`${path}?t=${Date.now()}`, {
      method: 'POST',
      headers: { Accept: 'application/json' },
      body: JSON.stringify(credentials),
    });
    return parseRecord(text) ?? response;
  } catch (error) {
    console.error('The login did not reach the server', error);
    return error as Error;
  }
}

export const authenticateVX = (email: string, password: string) => logIn('auth', { email, password });

export const authenticateFacebook = (token: string) => logIn('auth/fb', { token });
