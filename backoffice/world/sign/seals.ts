import { table } from '../../frame/table';
import { corps } from '../corp/corps';
import { roleOf, type Staff } from '../staff/staff';

export const sealAlias = '合同专用章';

/** The contract seal of the company or of a branch. */
interface Seal {
  id: number;
  corpId: number;
  branch: string;
  legalName: string;
  authorised: boolean;
}

export const seals = table<Seal>('id', () => [
  { id: 1, corpId: 1, branch: '', legalName: '沈知远', authorised: true },
  { id: 2, corpId: 1, branch: '城东分公司', legalName: '钟鸣谦', authorised: false },
]);

export const sealName = ({ corpId, branch }: Seal) => corps.get(corpId)!.corpName + branch;
export const sealPicture = (id: unknown) => `/files/erp/seal/seal-${Number(id)}.png`;

/** Brokers may use only the company's own seal. Other roles may also use those of the branches. */
export const sealsOf = (user: Staff) =>
  seals.find(({ corpId, branch }) => corpId === user.corpId && (!branch || roleOf(user).key !== 'broker'));

export const signOrgsOf = (user: Staff) =>
  sealsOf(user).map((seal) => ({
    id: seal.id,
    sealName: sealName(seal),
    legalName: seal.legalName,
    signOrgSeals: [{ id: seal.id, alias: sealAlias, authStatus: Number(seal.authorised), ossUrl: sealPicture(seal.id) }],
  }));
