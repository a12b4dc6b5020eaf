import { console } from './logger';

/** What becomes of a failed assertion: the caller is interrupted, or goes on with a line in the log. */
export const ASSERT_MODE = { THROW: 'throw', SILENT: 'silent' } as const;

let mode: (typeof ASSERT_MODE)[keyof typeof ASSERT_MODE] = ASSERT_MODE.THROW;

export function setMode(next: typeof mode) {
  mode = next;
}

export function assert(condition: unknown, message: string) {
  if (condition) return;
  if (mode === ASSERT_MODE.THROW) throw new Error(message);
  console.warn(message);
}
