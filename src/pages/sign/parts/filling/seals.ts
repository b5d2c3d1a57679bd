import type { Seal } from '@/services/sign/content';
import type { SignOrg } from '@/services/sign/record';
import { tip } from '../common';

const authorised = ({ signOrgSeals = [] }: SignOrg) => signOrgSeals.filter(({ authStatus }) => authStatus === 1);

export function usableSeal(org: SignOrg, alias?: string): Seal | undefined {
  const seal = authorised(org).find((candidate) => candidate.alias === alias);
  return seal && { alias, id: seal.id, url: seal.ossUrl };
}

/** A seal that is no longer authorised is removed. If there is only one company, its seal is chosen at once. */
export function sealToBeginWith(stored: Seal, signOrgs: SignOrg[]): Seal {
  if (signOrgs.flatMap(authorised).some(({ id }) => String(id) === String(stored.id))) return stored;
  const [first, ...others] = signOrgs;
  const only = first && !others.length ? usableSeal(first, stored.alias) : undefined;
  return { ...stored, id: '', url: '', ...only };
}

export const tellNoSeals = () => tip('你当前没有公章使用权限，可前往电脑端公章管理配置', '无公章权限');
