import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';

interface Keys {
  accessKey: string;
  accessKeySecret: string;
  securityToken: string;
}

const lifetime = 3600_000;
const issued = new Map<string, Keys & { expires: number }>();

/** Temporary keys to the object store, as the app gets them before each video. */
export function issueKeys(): Keys {
  const random = () => randomBytes(16).toString('hex');
  const keys = { accessKey: random(), accessKeySecret: random(), securityToken: random() };
  issued.set(keys.accessKey, { ...keys, expires: Date.now() + lifetime });
  return keys;
}

/** The same happens after an hour. */
export const expireKeys = () => issued.forEach((keys) => (keys.expires = 0));

interface Signed {
  accessKey?: string;
  securityToken?: string;
  text: string;
  signature?: string;
}

/** Names what is wrong with a signed call, if anything is. */
export function faultOf({ accessKey = '', securityToken, text, signature = '' }: Signed) {
  const keys = issued.get(accessKey);
  if (!keys) return 'InvalidAccessKeyId';
  if (keys.securityToken !== securityToken) return 'InvalidSecurityToken';
  if (keys.expires < Date.now()) return 'SecurityTokenExpired';
  const expected = createHmac('sha1', keys.accessKeySecret).update(text).digest();
  const given = Buffer.from(signature, 'base64');
  return given.length === expected.length && timingSafeEqual(given, expected) ? undefined : 'SignatureDoesNotMatch';
}
