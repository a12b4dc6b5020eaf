import type { SessionRecord } from '@/core/user/authStore';
import { ask } from './ask';

// A fresh address each time, or a cache may answer.
const logIn = (path: string, credentials: object) =>
  ask<SessionRecord>(`${path}?t=${Date.now()}`, { method: 'POST', body: credentials, isOpen: true });

export const authenticateVX = (email: string, password: string) => logIn('auth', { email, password });

/** For a server that offers this login. The development server refuses it. */
export const authenticateFacebook = (token: string) => logIn('auth/fb', { token });
