import dayjs from 'dayjs';
import type { ContractCust, ContractHouse } from '@/services/contract/formApi';
import type { ContractFields, ContractType, Party } from '@/services/contract/record';
import { dayOf, quickOptions } from '@/services/contract/texts';

interface FormFields extends ContractFields {
  type: ContractType;
  ownerList: Party[];
  custList: Party[];
  contractFileList: { url: string }[];
}

const owning = ['产权人', '共有人', '代理人'];

/** The roles on each side; a new row starts with the first. */
export const roles = {
  ownerList: { sell: owning, rent: ['产权人', '二房东', '代理人'], new: owning },
  custList: { sell: owning, rent: ['承租人', '代理人'], new: owning },
};

export type Side = keyof typeof roles;

const partyRow = ({ type, name = '', certType, certNo = '', tel = '' }: Party): Party => ({
  type: type || '产权人',
  name,
  certType: certType || '身份证',
  certNo,
  tel,
});

export const newParty = (side: Side, type: ContractType) => partyRow({ type: roles[side][type][0] });

const texts =
  'contractNo houseId section address area propertyNo houseType block unit cell room hall toilet balcony developer manageCorp collaboration ' +
  'houseUserId houseUserName custId custUserId custUserName contractPrice paymode deposit rentBegin rentEnd contractUserId contractUserName remark';

/** A save carries every field, also those that its kind of contract does not show. */
export function blankFields(type: ContractType, contractId = ''): FormFields {
  const today = dayjs().format('YYYY-MM-DD');
  return {
    ...Object.fromEntries(texts.split(' ').map((name) => [name, ''])),
    ...(type === 'rent' ? { priceUnit: '元/月', rentBegin: today, rentEnd: today } : { priceUnit: '万' }),
    type,
    contractId,
    contractDate: today,
    loaning: false,
    ownerList: [newParty('ownerList', type)],
    custList: [newParty('custList', type)],
    contractFileList: [],
  };
}

/** Takes a stored contract into the form; each side keeps at least one row. */
export function takeContract(form: FormFields, contract: ContractFields) {
  Object.assign(form, contract);
  form.loaning = !!form.loaning;
  for (const date of ['contractDate', 'rentBegin', 'rentEnd'] as const) form[date] = dayOf(form[date]);
  for (const side of ['ownerList', 'custList'] as const)
    form[side] = form[side].length ? form[side].map(partyRow) : [newParty(side, form.type)];
}

/**
 * The document number belongs to the person who stood in the row, and goes with them. A name like "王先生" is shared by many,
 * so when another listing or customer takes the place of one, only the phone can tell that the person is the same.
 */
function putPerson(form: FormFields, side: Side, position: number, { name = '', tel = '' }: Party, replacesLink: boolean) {
  const row = form[side][position] ?? newParty(side, form.type);
  const isOther = (row.name && row.name !== name) || (row.tel && row.tel !== tel) || (replacesLink && !tel);
  form[side][position] = { ...row, name, tel, certNo: isOther ? '' : row.certNo };
}

export function takeHouse(form: FormFields, house: ContractHouse) {
  const { houseId, section = '', address = '', serviceUsers = [] } = house;
  const { userId = '', userName = '' } =
    serviceUsers.length > 1 ? serviceUsers[0]! : { userId: house.serviceUserId, userName: house.serviceUserName };
  const replacesLink = !!form.houseId && Number(form.houseId) !== Number(houseId);
  Object.assign(form, { houseId, section, address, houseUserId: userId, houseUserName: userName });
  if (form.type === 'new') return void Object.assign(form, { developer: house.developer ?? '', manageCorp: house.manageCorp ?? '' });

  Object.assign(form, { houseType: house.houseType ?? '', area: house.area ?? '', loaning: !!house.loaning });
  house.ownerList?.forEach(({ ownerName, tel }, position) =>
    putPerson(form, 'ownerList', position, { name: ownerName, tel }, replacesLink),
  );
  if (form.type === 'rent')
    Object.assign(form, { paymode: house.paymode ?? '', contractPrice: house.price ?? '', priceUnit: house.priceUnit || '元/月' });
}

export function takeCust(form: FormFields, { custId, custName, tel, serviceUserId, serviceUserName }: ContractCust) {
  const replacesLink = !!form.custId && Number(form.custId) !== Number(custId);
  Object.assign(form, { custId, custUserId: serviceUserId ?? '', custUserName: serviceUserName ?? '' });
  putPerson(form, 'custList', 0, { name: custName, tel }, replacesLink);
}

/** What adding a contract offers to do with listing and customer. */
export const addOptions = ({ type, houseId, custId, custList }: FormFields) =>
  quickOptions({
    turnHouse: type !== 'new' && houseId,
    turnCust: type === 'sell' && (custId || custList.some(({ name, tel }) => name && tel)),
    custInvalid: custId,
  });
