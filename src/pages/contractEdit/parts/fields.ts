import dayjs from 'dayjs';
import { numbersIn } from '@/services/call/call';
import { isWholeTel, protectTel } from '@/services/call/protectTel';
import type { ContractCust, ContractHouse } from '@/services/contract/formApi';
import type { ContractFields, ContractType, Party } from '@/services/contract/record';
import { dayOf, quickOptions } from '@/services/contract/texts';
import type { Id } from '@/utils/api';
import { asPhone } from '@/utils/typed';

/** All fields except `signId` are there from the start. */
export interface FormFields extends Required<Omit<ContractFields, 'signId' | 'loaning'>> {
  signId?: Id;
  /** Undefined as long as nobody has said whether the home is mortgaged. */
  loaning?: boolean | number;
}

const owning = ['产权人', '共有人', '代理人'];

/** The roles on each side; a new row starts with the first. */
export const roles = {
  ownerList: { sell: owning, rent: ['产权人', '二房东', '代理人'], new: owning },
  custList: { sell: owning, rent: ['承租人', '代理人'], new: owning },
};

export type Side = keyof typeof roles;

const partyRow = ({ type, name = '', certType, certNo = '', tel = '' }: Party): Party => ({ type, name, certType, certNo, tel });

export const newParty = (side: Side, type: ContractType) => partyRow({ type: roles[side][type][0], certType: '身份证' });

/**
 * A save sends every field, even those that this kind of contract does not show. In a new contract some of them are already filled
 * in.
 */
export function blankFields(type: ContractType, contractId: Id = ''): FormFields {
  const fields: FormFields = {
    contractId,
    type,
    contractNo: '',
    houseId: '',
    section: '',
    address: '',
    area: '',
    propertyNo: '',
    houseType: '',
    block: '',
    unit: '',
    cell: '',
    room: '',
    hall: '',
    toilet: '',
    balcony: '',
    developer: '',
    manageCorp: '',
    collaboration: '',
    houseUserId: '',
    houseUserName: '',
    ownerList: [],
    custId: '',
    custUserId: '',
    custUserName: '',
    custList: [],
    contractPrice: '',
    // The amount is entered in this unit, even if a stored contract has no unit.
    priceUnit: type === 'rent' ? '元/月' : '万',
    paymode: '',
    deposit: '',
    rentBegin: '',
    rentEnd: '',
    contractUserId: '',
    contractUserName: '',
    contractDate: '',
    remark: '',
    contractFileList: [],
  };
  if (contractId) return fields;

  const today = dayjs().format('YYYY-MM-DD');
  fields.loaning = false;
  fields.contractDate = today;
  fields.ownerList = [newParty('ownerList', type)];
  fields.custList = [newParty('custList', type)];
  if (type === 'rent') {
    fields.rentBegin = today;
    fields.rentEnd = today;
  }
  return fields;
}

/** Fills the form from a stored contract, or from a signed record that becomes a new contract. */
export function takeContract(form: FormFields, contract: ContractFields) {
  Object.assign(form, contract);
  if (form.loaning !== undefined) form.loaning = !!form.loaning;
  for (const date of ['contractDate', 'rentBegin', 'rentEnd'] as const) form[date] = dayOf(form[date]);
  for (const side of ['ownerList', 'custList'] as const) {
    form[side] = form[side].map(partyRow);
    if (!form.contractId && !form[side].length) form[side] = [newParty(side, form.type)];
  }
}

/** Whether the form already had a listing or customer, and whether it was the same one. */
type Link = 'none' | 'same' | 'other';

function linkOf(before: Id, now: Id): Link {
  if (!before) return 'none';
  return Number(before) === Number(now) ? 'same' : 'other';
}

/** One of the two may be shown in part only: 138****0003. */
const isSameNumber = (one: string, other: string) =>
  isWholeTel(one) && isWholeTel(other) ? one === other : protectTel(one) === protectTel(other);

/** It may still have a document number, of somebody whom the user may not see. */
const isEmptyRow = ({ name, tel }: Party) => !name && !tel;

const shareNumber = (one: Party, other: Party) =>
  numbersIn(one.tel ?? '').some((number) => numbersIn(other.tel ?? '').some((known) => isSameNumber(number, known)));

/** The surname of "小王" and "老王" is 王. */
const surnameOf = ({ name = '' }: Party) => name.replace(/^[小老阿]/, '')[0];

/**
 * The phone numbers tell. Most users see none in a colleague's records: then the surname is enough, since somebody who is "王先生" in a
 * record has a full name in the contract. Between two different records, both must fit.
 */
function isSamePerson(row: Party, person: Party, link: Link) {
  if (isEmptyRow(row)) return false;
  const [surname, otherSurname] = [surnameOf(row), surnameOf(person)];
  const surnameFits = !surname || !otherSurname || surname === otherSurname;
  if (shareNumber(row, person)) return surnameFits || link !== 'other';
  // In the same record, the number may have been corrected.
  if (link === 'same' && row.name === person.name) return true;
  return surnameFits && link !== 'other' && !(row.tel && person.tel);
}

/** The position of each person's row. Those who are most alike find each other first. */
function rowsOf(people: Party[], rows: Party[], link: Link) {
  const likeness = (row: Party, person: Party) =>
    Number(shareNumber(row, person)) * 3 + Number(row.name === person.name) + Number(surnameOf(row) === surnameOf(person));
  const pairs = people.flatMap((person, index) =>
    rows.flatMap((row, position) => (isSamePerson(row, person, link) ? { index, position, likeness: likeness(row, person) } : [])),
  );
  const found: (number | undefined)[] = people.map(() => undefined);
  for (const { index, position } of pairs.sort((one, other) => other.likeness - one.likeness)) {
    if (found[index] === undefined && !found.includes(position)) found[index] = position;
  }
  return found;
}

export const ownersOf = ({ ownerList = [] }: Pick<ContractHouse, 'ownerList'>): Party[] =>
  ownerList.flatMap(({ ownerName: name, tel }) => (name || tel ? [{ name, tel }] : []));

/**
 * Puts the people of a listing or customer into the rows: each into their own, or into one that is empty or held somebody of the former
 * listing or customer. Everybody else was entered by the user and stays.
 */
function putPeople(form: FormFields, side: Side, people: Party[], former: Party[], link: Link) {
  const own = rowsOf(people, form[side], link);
  const formerRows = rowsOf(former, form[side], 'same');
  const isAnybodyFound = [...own, ...formerRows].some((position) => position !== undefined);
  // If nobody is found, the first row held the former owner or customer, who may have had another name there. But if the former listing
  // of a new contract shows no owners, the user has typed that row.
  if (link === 'other' && !isAnybodyFound && (former.length || form.contractId)) formerRows.push(0);
  const free = [...form[side].keys()].filter(
    (position) => !own.includes(position) && (formerRows.includes(position) || isEmptyRow(form[side][position]!)),
  );

  for (const [index, { name = '', tel: storedTel = '' }] of people.entries()) {
    const tel = asPhone(storedTel);
    const position = own[index] ?? free.shift() ?? form[side].length;
    const row = form[side][position] ?? newParty(side, form.type);
    // The same person keeps the document number, a name that the user has entered, and a phone number of which the new data has less.
    // A document number in an empty row was typed by the user only if nothing was linked before.
    const isUsersName = row.name && !former.some((one) => one.name === row.name);
    form[side][position] =
      own[index] === undefined
        ? { ...row, name, tel, certNo: link === 'none' ? row.certNo : '' }
        : { ...row, name: isUsersName ? row.name : name || row.name, tel: isWholeTel(tel) ? tel : row.tel || tel };
  }
  if (link !== 'other') return;
  for (const position of free) Object.assign(form[side][position]!, { name: '', tel: '', certNo: '' });
  // The user cannot delete the first row.
  if (people.length && free.includes(0)) form[side].shift();
}

/**
 * Fills the form from a listing or project. If another listing was linked before, its owners go, but other people in the rows stay.
 */
export function takeHouse(form: FormFields, house: ContractHouse, formerOwners: Party[] = []) {
  const { serviceUsers = [] } = house;
  const [first] = serviceUsers;
  const agent = first && serviceUsers.length > 1 ? first : { userId: house.serviceUserId, userName: house.serviceUserName };
  const link = linkOf(form.houseId, house.houseId);
  form.houseId = house.houseId;
  form.section = house.section ?? '';
  form.address = house.address ?? '';
  form.houseUserId = agent.userId ?? '';
  form.houseUserName = agent.userName ?? '';
  if (form.type === 'new') {
    form.developer = house.developer ?? '';
    form.manageCorp = house.manageCorp ?? '';
    return;
  }
  form.houseType = house.houseType ?? '';
  form.area = house.area ?? '';
  form.loaning = !!house.loaning;
  putPeople(form, 'ownerList', ownersOf(house), formerOwners, link);
  if (link === 'other') form.propertyNo = '';
  if (form.type === 'rent') {
    form.paymode = house.paymode ?? '';
    form.contractPrice = house.price ?? '';
    form.priceUnit = house.priceUnit || '元/月';
  }
}

const buyersOf = (cust?: ContractCust): Party[] => (cust ? [{ name: cust.custName, tel: cust.tel }] : []);

export function takeCust(form: FormFields, cust: ContractCust, formerCust?: ContractCust) {
  const link = linkOf(form.custId, cust.custId);
  form.custId = cust.custId;
  form.custUserId = cust.serviceUserId ?? '';
  form.custUserName = cust.serviceUserName ?? '';
  putPeople(form, 'custList', buyersOf(cust), buyersOf(formerCust), link);
}

/** What the user can do with the listing and the customer when they add a contract. */
export const addOptions = ({ type, houseId, custId, custList }: FormFields) =>
  quickOptions({
    turnHouse: type !== 'new' && houseId,
    turnCust: type === 'sell' && (custId || custList.some(({ name, tel }) => name && tel)),
    custInvalid: custId,
  });
