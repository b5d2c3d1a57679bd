/*
 * Holds ready-made follow-up phrases, grouped by business type in the source and flattened into
 * table rows with an `id`.
 */
import { table } from '../../frame/table';

/** A ready-made phrase for follow-ups. */
interface FollowTemplate {
  id: number;
  bizType: 'sell' | 'rent' | 'buy' | 'findRent';
  content: string;
}

const phrases: Record<FollowTemplate['bizType'], string[]> = {
  sell: ['业主电话未接通，稍后再联系。', '业主诚心出售，价格可谈。', '业主在家，随时看房。', '业主暂不考虑降价。'],
  rent: ['房屋空置，随时看房。', '租客本月底搬离。', '业主接受短租。'],
  buy: ['客户预算有调整。', '客户周末方便看房。', '客户需要再考虑。'],
  findRent: ['客户急租，本周入住。', '客户希望近地铁。'],
};

/**
 * Ids follow the order of `phrases`: sell gets 1–4, rent 5–7, buy 8–10, findRent 11–12. A phrase
 * inserted earlier shifts the later ids.
 */
export const followTemplates = table<FollowTemplate>('id', () =>
  Object.entries(phrases)
    .flatMap(([bizType, list]) => list.map((content) => ({ bizType: bizType as FollowTemplate['bizType'], content })))
    .map((phrase, index) => ({ id: index + 1, ...phrase })),
);
