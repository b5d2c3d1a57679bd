import { randomUUID } from 'node:crypto';
import { table } from '../../frame/table';

/** Proves for ten minutes that somebody owns a phone number, until an account of it is chosen or made. */
interface PreToken {
  preToken: string;
  tel: string;
  /** The accounts it opens: a password proves those that have it, and no others of the number. */
  userIds: number[];
  expires: number;
}

const preTokens = table<PreToken>('preToken');

export const issuePreToken = (tel: string, userIds: number[]) =>
  preTokens.add({ preToken: randomUUID(), tel, userIds, expires: Date.now() + 600_000 }).preToken;

export function proofOf(preToken: unknown) {
  const proof = preTokens.get(preToken);
  return proof && proof.expires > Date.now() ? proof : undefined;
}

export const usePreToken = (preToken: string) => preTokens.remove(preToken);
