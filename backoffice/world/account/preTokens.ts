import { randomUUID } from 'node:crypto';
import { table } from '../../frame/table';

/** Opens accounts for ten minutes, until one is chosen or made. */
interface PreToken {
  preToken: string;
  tel: string;
  /** The accounts it opens: a password proves those that have it, and no others of the number. */
  userIds: number[];
  /** Who has proven the number itself, and no password of it, may register a company with it. */
  provesTel: boolean;
  expires: number;
}

const preTokens = table<PreToken>('preToken');

export const issuePreToken = (proof: Pick<PreToken, 'tel' | 'userIds' | 'provesTel'>) =>
  preTokens.add({ ...proof, preToken: randomUUID(), expires: Date.now() + 600_000 }).preToken;

export function proofOf(preToken: unknown) {
  const proof = preTokens.get(preToken);
  return proof && proof.expires > Date.now() ? proof : undefined;
}

export const usePreToken = (preToken: string) => preTokens.remove(preToken);
