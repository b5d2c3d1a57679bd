import { regTable } from '../../../src/utils/regTable';
import { must } from '../../frame/endpoints';
import { protectionOf } from '../call/virtualCalls';
import { isOn } from '../corp/configs';
import type { Staff } from '../staff/staff';
import { fieldMapOf } from './fields';
import type { House } from './houses';
import type { Owner } from './owners';

export type SentOwner = Partial<Owner>;

export const numbersOf = ({ tel }: SentOwner) => (tel ?? '').split('|').filter(Boolean);

/** Whether the owners' phone numbers are hidden from the user, who then cannot change them. */
export function isProtected(user: Staff, house: House) {
  const { virtualTelStatus, virtualTelShowOwnerTel, viewRealTel } = protectionOf(user, house);
  return virtualTelStatus !== 0 && !virtualTelShowOwnerTel && !viewRealTel;
}

export const fieldsOf = ({ bizType, houseType }: Pick<House, 'bizType' | 'houseType'>) => {
  const { ownerName, tel } = fieldMapOf(bizType, [houseType]);
  return { ownerName: ownerName!, tel: tel! };
};

/** A number that was stored by another client stays as it is until somebody changes it. */
export function checkOwner(
  house: Pick<House, 'corpId' | 'bizType' | 'houseType'>,
  { ownerName = '', tel = '' }: SentOwner,
  storedTel?: string,
) {
  const fields = fieldsOf(house);
  must(ownerName || !fields.ownerName.required, '请输入业主姓名');
  must(!ownerName || regTable.nameReg.test(ownerName), '请输入正确姓名！');
  must(tel || !fields.tel.required, '请输入业主电话');
  const rule = isOn(house.corpId, '业主电话须为固话或手机号') ? regTable.telNlineReg : regTable.allTelReg;
  must(!tel || tel === storedTel || rule.test(tel), '请输入正确固话或电话号码');
  return { ownerName, tel };
}
