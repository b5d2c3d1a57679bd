/*
 * Builds the checks of the contract form from the kind of contract and the company's settings.
 * Some fields are checked in every contract, others when the settings ask for it. For the people
 * on each side, the settings are first reduced to a few flags, which the check of the rows then
 * applies to everyone.
 */
import { atMost, required, type SlowRule } from '@/composables/form';
import type { ContractSettings, SettableField } from '@/services/contract/formApi';
import type { ContractFields, ContractType } from '@/services/contract/record';
import { contractKinds } from '@/services/contract/texts';
import { validateContractNo, validateImpNumExact, validateNum, validateParties, type PartyNeeds } from './validate';

/** Which data of each person on a side the company requires. */
export const partyNeeds = ({ fieldMap = {} }: ContractSettings, side: 'house' | 'cust'): PartyNeeds => ({
  name: fieldMap[`${side}UserName`]?.required,
  certNo: fieldMap[`${side}CertNo`]?.required,
  tel: fieldMap[`${side}UserTel`]?.required,
});

/** The rules by field. A rule counts only if its row is on the form. */
export default function rulesOf(
  settings: ContractSettings,
  type: ContractType,
): Partial<Record<keyof ContractFields, SlowRule<ContractFields>[]>> {
  // The names of the two sides go into the messages, so a rental speaks of its own parties.
  const { ownerSide, custSide } = contractKinds[type];
  const isNew = type === 'new';

  // Gives a list of one rule or none, so that it can stand alone or be spread into a longer list.
  // With the field name "单元" and the verb "请输入" the message is "请输入单元".
  function ifWanted(name: SettableField, verb: string) {
    const field = settings.fieldMap?.[name];
    return field?.required ? [required(verb + (field.fieldName ?? ''))] : [];
  }

  // Fields without an entry, such as `paymode`, are not checked. An empty list has the same effect
  // for a field that the settings leave optional.
  return {
    contractNo: settings.contractManual ? [...ifWanted('contractNo', '请输入'), validateContractNo] : [],
    houseId: settings.addContractNeedRelativeHouse ? [required('请选择房源')] : [],
    section: [required('请输入小区名')],
    address: isNew ? [] : [required(type === 'sell' ? '请填写产权地址' : '请填写房屋地址')],
    area: [validateNum(isNew ? '面积' : '产权面积')],
    propertyNo: [atMost(300, '请输入长度小于300的产权证号')],
    block: ifWanted('block', '请输入'),
    unit: ifWanted('unit', '请输入'),
    cell: ifWanted('cell', '请输入'),
    ownerList: [validateParties(ownerSide, partyNeeds(settings, 'house'))],
    custList: [validateParties(custSide, partyNeeds(settings, 'cust'))],
    houseUserName: [required(isNew ? '请选择新房负责人' : `请选择${ownerSide}经纪人`)],
    custUserName: [required(`未选${custSide}经纪人`)],
    contractPrice: [validateImpNumExact(type === 'rent' ? '成交租金' : '成交金额')],
    deposit: [validateNum('押金金额')],
    rentBegin: ifWanted('rentBegin', '请选择'),
    rentEnd: ifWanted('rentEnd', '请选择'),
    contractUserId: ifWanted('contractUserId', '请选择'),
    contractDate: [required('请选择签约日期')],
    remark: [atMost(4000, '备注不能超过4000个字符')],
  };
}
