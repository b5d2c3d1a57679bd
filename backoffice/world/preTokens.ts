import { randomUUID } from 'node:crypto';
import { table } from '../frame/table';

/** Proves for ten minutes that somebody owns a phone number, until an account of it is chosen or made. */
interface PreToken {
  preToken: string;
  tel: string;
  expires: number;
}

const preTokens = table<PreToken>('preToken');

export const issuePreToken = (tel: string) =>
  preTokens.add({ preToken: randomUUID(), tel, expires: Date.now() + 600_000 }).preToken;

export function telOfPreToken(preToken: unknown) {
  const proof = preTokens.get(preToken);
  return proof && proof.expires > Date.now() ? proof.tel : undefined;
}

export const usePreToken = (preToken: string) => preTokens.remove(preToken);
