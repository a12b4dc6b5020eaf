import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const LEAST_LENGTH = 8;

/** Why it can't be somebody's new password, if it can't. */
export const problemOfPassword = (password: string) =>
  password.length < LEAST_LENGTH ? `Use at least ${LEAST_LENGTH} characters` : undefined;

const KEY_LENGTH = 32;
const derive = promisify<string, Buffer, number, Buffer>(scrypt);

export async function hashPassword(password: string) {
  const salt = randomBytes(16);
  const key = await derive(password.normalize(), salt, KEY_LENGTH);
  return `${salt.toString('base64url')}.${key.toString('base64url')}`;
}

// A password is compared with this when there is no account. Otherwise the quicker answer would tell so.
const nobody = hashPassword(randomBytes(16).toString('hex'));

export async function isPassword(password: string, hash: string | null | undefined) {
  const [salt, key] = (hash || (await nobody)).split('.').map((part) => Buffer.from(part, 'base64url'));
  return timingSafeEqual(await derive(password.normalize(), salt, KEY_LENGTH), key) && Boolean(hash);
}
