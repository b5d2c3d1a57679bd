/*
 * Hashes passwords with scrypt as `salt:digest` in hex, so that a check can repeat the digest with
 * the same salt.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

const digest = (password: string, salt: string) => scryptSync(password, salt, 32, { N: 1024 });

export function hashPassword(password: string) {
  const salt = randomBytes(16).toString('hex');
  return `${salt}:${digest(password, salt).toString('hex')}`;
}

/**
 * `timingSafeEqual` throws on different lengths, so the stored digest must have 32 bytes.
 */
export function passwordMatches(password: unknown, hash: string) {
  const [salt, expected] = hash.split(':') as [string, string];
  return timingSafeEqual(digest(String(password), salt), Buffer.from(expected, 'hex'));
}
