import { randomBytes } from 'node:crypto';

const sessionAge = 2 * 3600_000;
/** A replaced token stays valid for a while, because the reply with the new one may have been lost. */
const tokenGrace = 10 * 60_000;

interface SignIn {
  userId: number;
  expires: number;
}

const sessions = new Map<string, SignIn>();
const tokens = new Map<string, SignIn>();

const secret = () => randomBytes(24).toString('hex');
const alive = (entry?: SignIn) => (entry && entry.expires > Date.now() ? entry : undefined);

export function startSession(userId: number) {
  const id = secret();
  sessions.set(id, { userId, expires: Date.now() + sessionAge });
  return id;
}

export function userOfSession(id = '') {
  const session = alive(sessions.get(id));
  if (session) session.expires = Date.now() + sessionAge;
  return session?.userId;
}

export const endSession = (id = '') => sessions.delete(id);

/** The token lasts longer than the session, so that the app stays signed in. */
export function issueToken(userId: number) {
  const token = secret();
  tokens.set(token, { userId, expires: Infinity });
  return token;
}

export const userOfToken = (token = '') => alive(tokens.get(token))?.userId;

export function renewToken(old: string) {
  const entry = alive(tokens.get(old));
  if (!entry) return;
  entry.expires = Math.min(entry.expires, Date.now() + tokenGrace);
  return { userId: entry.userId, token: issueToken(entry.userId) };
}

export const revokeToken = (token = '') => tokens.delete(token);

/** The same happens after two hours without a call. The login tokens stay valid. */
export const expireSessions = () => sessions.clear();
