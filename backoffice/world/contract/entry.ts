/*
 * Turns the raw fields of a contract form into checked `Terms`, and tells the form which fields
 * are required. `termsIn` checks place, price and dates itself, then lets helpers work out the
 * links, the number, the agents and the parties, each refusing bad input through `must`. Nothing
 * is added to the contracts here. For an edit, the present contract goes along as `edited`, so
 * that its own number and links do not count against it.
 */
import type { ContractType } from '../../../src/services/contract/incomeTypes';
import { must, type Fields } from '../../frame/endpoints';
import { recordsOf, textOf } from '../../frame/query';
import { isOn } from '../corp/configs';
import { custOf } from '../cust/custs';
import { houseOf } from '../house/changes';
import { newHouses } from '../newHouse/newHouses';
import { staff, type Staff } from '../staff/staff';
import { contracts, type Contract, type Party, type Terms } from './contracts';
import { filesIn } from './money';
import { contractNoOf } from './seed';

const field = (fieldName: string, required = true) => ({ fieldName, required });

/** How the company wants its contracts entered. */
export const entrySettings = (corpId: number) => ({
  contractManual: isOn(corpId, '合同编号手工录入'),
  searchHouse: true,
  addContractNeedRelativeHouse: isOn(corpId, '合同必须关联房源'),
  fieldMap: {
    contractNo: field('合同编号'),
    houseUserName: field('业主姓名'),
    houseCertNo: field('业主证件号', false),
    houseUserTel: field('业主电话'),
    custUserName: field('客户姓名'),
    custCertNo: field('客户证件号', false),
    custUserTel: field('客户电话'),
    contractUserId: field('签约人'),
    rentBegin: field('起租日期'),
    rentEnd: field('截至日期'),
    block: field('楼栋号'),
    unit: field('单元', false),
    cell: field('门牌号'),
  },
});

/**
 * Numbers need to be unique only within a company. Without a `contractId` the last comparison is
 * with NaN, which equals no id, so no contract is left out.
 */
export const isNumberTaken = (corpId: number, contractNo: unknown, contractId?: unknown) =>
  !!contracts.first(
    (other) => other.corpId === corpId && other.contractNo === String(contractNo).trim() && other.contractId !== Number(contractId),
  );

function numberFor(user: Staff, type: ContractType, data: Fields, edited?: Contract) {
  // A signed record already has a contract number.
  if (edited || entrySettings(user.corpId).contractManual || (data.signId && data.contractNo)) {
    // An edit that sends no number, or only spaces, keeps the one it has. A new contract is
    // refused in that case.
    const contractNo = must(String(data.contractNo ?? '').trim() || edited?.contractNo, '请输入合同编号');
    must(!isNumberTaken(user.corpId, contractNo, edited?.contractId), '已存在合同编号');
    return contractNo;
  }
  // The count covers the contracts of all companies, while the check covers only the user's. With
  // 40 contracts it tries 41 first, and 42 if that is taken.
  let count = contracts.all().length + 1;
  while (isNumberTaken(user.corpId, contractNoOf(type, textOf(data.contractDate), count))) count++;
  return contractNoOf(type, textOf(data.contractDate), count);
}

function partiesIn(list: unknown, side: string): Party[] {
  const rows = recordsOf(list);
  // One incomplete row refuses the whole list, and so does an empty list. Certificate details may
  // be missing.
  must(rows.length > 0 && rows.every((row) => row?.name && row.tel), `请填写${side}的姓名和电话`);
  return rows.map(({ type, name, certType, certNo, tel }) => ({
    type: textOf(type),
    name: textOf(name),
    certType: textOf(certType),
    certNo: textOf(certNo),
    tel: textOf(tel),
  }));
}

function agentIn(user: Staff, userId: unknown, role: string) {
  // An unknown id yields undefined here, so it is refused in the same way as a person from another
  // company.
  must(staff.get(userId)?.corpId === user.corpId, `请选择${role}`);
  return Number(userId);
}

/** Links that an edited contract already has are not checked again, because the editor may have no right to see them. */
function linksIn(user: Staff, type: ContractType, data: Fields, edited?: Contract) {
  // A missing, zero or non-numeric id becomes undefined, which means no link.
  const houseId = Number(data.houseId) || undefined;
  const custId = Number(data.custId) || undefined;
  must(houseId || !entrySettings(user.corpId).addContractNeedRelativeHouse, '请选择房源');
  // For "new" the id is looked up among the projects. Otherwise the listing must be of the
  // contract's own kind, so a rental listing cannot be linked to a sale.
  if (houseId && houseId !== edited?.houseId)
    must(type === 'new' ? newHouses.get(houseId) : houseOf(user, houseId).bizType === type, '房源不存在');
  // Called for its check alone; the result is dropped.
  if (custId && custId !== edited?.custId) custOf(user, custId);
  return { houseId, custId };
}

const texts =
  'section address propertyNo houseType block unit cell developer manageCorp collaboration paymode rentBegin rentEnd remark'.split(' ');
/**
 * A zero in these fields is stored as absent, just like an empty input.
 */
const numbers = 'area room hall toilet balcony deposit'.split(' ');

/** The terms that a call sends, checked. */
export function termsIn(user: Staff, type: ContractType, data: Fields, edited?: Contract): Terms {
  const isNew = type === 'new';
  must(isNew ? data.section : data.address, isNew ? '请输入小区名' : '请填写地址');
  must(Number(data.contractPrice) > 0, '请输入成交金额');
  must(/^\d{4}-\d\d-\d\d$/.test(textOf(data.contractDate)), '请选择签约日期');
  // Dates are compared as text, which suits year-first dates. A lease may begin and end on the
  // same day.
  must(type !== 'rent' || (data.rentBegin && textOf(data.rentBegin) <= textOf(data.rentEnd)), '截至日期不能早于起租日期');
  // Fields are picked by name instead of spreading `data`, so a call cannot slip in others, such
  // as `contractId` or `finishTime`.
  return {
    ...Object.fromEntries(texts.map((name) => [name, String(data[name] ?? '') || undefined])),
    ...Object.fromEntries(numbers.map((name) => [name, Number(data[name]) || undefined])),
    ...linksIn(user, type, data, edited),
    type,
    contractNo: numberFor(user, type, data, edited),
    loaning: data.loaning === true,
    houseUserId: agentIn(user, data.houseUserId, '房源方经纪人'),
    custUserId: agentIn(user, data.custUserId, '客源方经纪人'),
    contractUserId: isNew ? undefined : agentIn(user, data.contractUserId, '签约人'),
    ownerList: isNew ? [] : partiesIn(data.ownerList, '业主'),
    custList: partiesIn(data.custList, '客户'),
    contractPrice: Number(data.contractPrice),
    priceUnit: type === 'rent' ? textOf(data.priceUnit) || '元/月' : '万',
    contractDate: textOf(data.contractDate),
    contractFileList: filesIn(data.contractFileList),
  };
}
