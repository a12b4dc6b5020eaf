import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

export const LEAST_PASSWORD_LENGTH = 8;

const KEY_LENGTH = 32;
const derive = promisify<string, Buffer, number, Buffer>(scrypt);

export async function hashPassword(password: string) {
  const salt = randomBytes(16);
  const key = await derive(password.normalize(), salt, KEY_LENGTH);
  return `${salt.toString('base64url')}.${key.toString('base64url')}`;
}

// Compared with when there is no account, so that the answer takes as long.
const nobody = hashPassword(randomBytes(16).toString('hex'));

export async function isPassword(password: string, hash: string | null | undefined) {
  const [salt, key] = (hash || (await nobody)).split('.').map((part) => Buffer.from(part, 'base64url'));
  return timingSafeEqual(await derive(password.normalize(), salt, KEY_LENGTH), key) && Boolean(hash);
}
