import { randomUUID } from 'node:crypto';
import { table } from '../../frame/table';

/** With this token somebody can sign in to one of their accounts, or register one, for ten minutes. */
interface PreToken {
  preToken: string;
  tel: string;
  /** The accounts that can be chosen. After a sign-in with a password, only those that have this password. */
  userIds: number[];
  /** True if the phone number itself was checked, not a password. Only then can a company be registered with it. */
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
