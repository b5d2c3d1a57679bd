import type { ContractType } from '../../../src/services/contract/incomeTypes';
import { table } from '../../frame/table';
import { seedContracts } from './seed';

export interface Party {
  type: string;
  name: string;
  certType: string;
  certNo: string;
  tel: string;
}

export interface Purpose {
  incomeType: number;
  incomeSrc: string;
}

/** What one side owes for one subject, in yuan. */
export interface Receivable extends Purpose {
  amount: number;
  remark: string;
}

/** A person's share of one subject: a percentage or an amount in yuan. */
export interface Share {
  incomeType: number;
  userId: number;
  assignType: string;
  assignRate?: number;
  assignAmount?: number;
  remark: string;
}

export interface Step {
  id: number;
  stepName: string;
  /** 1 is planned for `endDate`, 2 for `days` after the step before. */
  transType: 1 | 2;
  endDate?: string;
  days?: number;
  remark: string;
  finishTime?: string;
}

export interface Progress {
  progressName: string;
  dutyUserId: number;
  relevantUserIds: number[];
  steps: Step[];
}

/** What the form enters, under its names. */
export interface Terms {
  type: ContractType;
  contractNo: string;
  /** A listing, or for "new" a project. */
  houseId?: number;
  custId?: number;
  section?: string;
  address?: string;
  area?: number;
  propertyNo?: string;
  houseType?: string;
  loaning: boolean;
  block?: string;
  unit?: string;
  cell?: string;
  room?: number;
  hall?: number;
  toilet?: number;
  balcony?: number;
  developer?: string;
  manageCorp?: string;
  collaboration?: string;
  houseUserId: number;
  custUserId: number;
  contractUserId?: number;
  ownerList: Party[];
  custList: Party[];
  contractPrice: number;
  priceUnit: string;
  paymode?: string;
  deposit?: number;
  rentBegin?: string;
  rentEnd?: string;
  contractDate: string;
  remark?: string;
  contractFileList: { url: string }[];
}

/** A closed deal. Its latest approval tells whether it is in approval (`changes.ts`). */
export interface Contract extends Terms {
  contractId: number;
  corpId: number;
  /** The signing record that it was made from. */
  signId?: number;
  createUserId: number;
  createTime: string;
  /** New terms of an approved contract that have not passed. Until they do, the old ones stay valid. */
  draft?: Terms;
  /** Set while it is finished (结单). */
  finishTime?: string;
  receivables: Receivable[];
  shares: Share[];
  progress?: Progress;
}

export const contracts = table<Contract>('contractId', seedContracts);

export const kindNames = { sell: 'Sell', rent: 'Rent', new: 'HouseNew' } as const;

/** Everybody who has a part in the deal. */
export const peopleOf = ({ createUserId, contractUserId, houseUserId, custUserId, shares, progress }: Contract) => [
  ...new Set(
    [
      contractUserId,
      houseUserId,
      custUserId,
      createUserId,
      ...shares.map(({ userId }) => userId),
      progress?.dutyUserId,
      ...(progress?.relevantUserIds ?? []),
    ].filter((userId) => userId !== undefined),
  ),
];
