/*
 * Checks single values of the contract form and gives the message to show, or undefined if the
 * value passes. The numbers and people are checked on the spot, while the contract number needs a
 * request.
 */
import { matches, type Rule, type SlowRule } from '@/composables/form';
import { contractFormApi } from '@/services/contract/formApi';
import type { ContractFields, Party } from '@/services/contract/record';
import { isEmpty } from '@/utils/emptiness';
import { regTable } from '@/utils/regTable';
import { asPhone } from '@/utils/typed';

/**
 * Up to seven digits and two decimals: 1234567.89 passes, while 12345678, 1.234 and .5 do not.
 */
const numReg = /^\d{1,7}(\.\d{1,2})?$/;
/**
 * Four decimals keep an amount in 万 exact to the yuan: 234.5678 is 2345678 yuan.
 */
const numExactReg = /^\d{1,7}(\.\d{1,4})?$/;

export const validateNum = (label: string) => matches(numReg, `${label}必须为有效数字!`);

export const validateImpNumExact =
  (label: string): Rule<unknown> =>
  (value) => {
    // The number 0 counts as not entered. The text "0" gets past this line and fails the last
    // check instead.
    if (isEmpty(value) || value === 0) return `请输入${label}!`;
    if (!numExactReg.test(String(value))) return `${label}必须为有效数字!`;
    return Number(value) > 0 ? undefined : `${label}必须为大于0!`;
  };

/** If the service does not answer, the number is accepted here, as the save checks it again. */
export const validateContractNo: SlowRule<ContractFields> = async (value, { type, contractId }) => {
  if (!value) return undefined;
  const reply = await contractFormApi
    .checkRepeat({ contractNo: String(value), type, contractId: contractId || undefined })
    .catch(() => undefined);
  return reply && !reply.ok ? '已存在合同编号' : undefined;
};

export type PartyNeeds = Partial<Record<'name' | 'certNo' | 'tel', boolean>>;

/**
 * Reports one error per person, in this order: name, document number, phone. A name or number that
 * is not required is still checked once it is entered.
 */
function partyError({ type = '', name, certType = '', certNo, tel }: Party, side: string, needs: PartyNeeds) {
  const who = side + type;
  if (needs.name && !name) return `请输入${who}姓名`;
  if (name && !regTable.nameReg.test(name)) return `请输入正确${who}姓名！`;
  if (needs.certNo && !certNo) return `请输入${who}${certType}`;
  if (needs.tel && !tel) return `请输入${who}电话`;
  return tel && !regTable.allTelReg.test(asPhone(tel)) ? `请输入${who}正确的电话号码` : undefined;
}

/**
 * Gives the first error among the people. A side without any row fails too.
 */
export const validateParties =
  (side: string, needs: PartyNeeds): Rule<unknown> =>
  (parties) =>
    Array.isArray(parties) && parties.length ? parties.map((party) => partyError(party, side, needs)).find(Boolean) : '名称号码错误';
