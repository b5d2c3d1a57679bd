/*
 * Handles the form for entering and editing customers, from its initial data and the checks made
 * while typing to the final save. Adding and editing share the same parsers for contacts, needs,
 * level and source, and all of these run before anything is stored. A new customer may come from a
 * lead or from a gathered request, which is linked or tagged once the customer exists. Rights
 * decide both what the form offers and which sent fields are taken over on saving.
 */
import { endpoints, json, must, ok, type Call, type Fields } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { addCust, custOf, custs, type Cust } from '../../world/cust/custs';
import { assertPrivateRoom, contactsFrom, holderOf, isProtectedFrom, needsFrom } from '../../world/cust/entry';
import { logCust } from '../../world/cust/logs';
import { custRights } from '../../world/cust/rights';
import { custCustomFieldMap, custDistricts, custFieldMap, custLevels, custModesOf, custSources } from '../../world/cust/settings';
import { leads } from '../../world/gain/leads';
import { leadsOpenTo } from '../../world/gain/query';
import { custFrom, toConvert } from '../../world/gather/conversion';
import { converted, setTag } from '../../world/gather/gathered';
import { may } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

/**
 * The condition ends in the value itself, so must both refuse other types and return the accepted
 * one.
 */
const bizTypeIn = ({ bizType }: Fields): Cust['bizType'] =>
  must((bizType === 'buy' || bizType === 'findRent') && bizType, '客源类型不正确');

/**
 * Each listed right becomes a true or false field of the same name, so the form can tell which
 * inputs to offer.
 */
const formOf = (user: Staff, bizType: Cust['bizType']) => ({
  ...custModesOf(user.corpId),
  ...Object.fromEntries(
    (['addCustContact', 'editCustContact', 'editCustLevel', 'editCustSource'] as const).map((right) => [right, may(user, right)]),
  ),
  enableCustTelLimit: true,
  districtList: custDistricts(),
  fieldMap: custFieldMap(bizType),
  customFieldMap: custCustomFieldMap,
});

function editable(user: Staff, custId: unknown) {
  const cust = custOf(user, custId);
  must(custRights(user, cust).editCustOtherInfo, '你没有编辑客源的权限', 80);
  return cust;
}

/**
 * A level counts only if it equals a known one exactly; a missing level finds nothing and is
 * refused.
 */
const levelIn = ({ level }: Fields): string =>
  must(
    custLevels.find((known) => known === level),
    '请选择等级',
  );
const sourceIn = ({ source }: Fields): string =>
  must(
    custSources.find((known) => known === source),
    '请选择来源',
  );

/**
 * Links each kind of customer to the company switch that allows it. An unknown kind has no switch
 * here, so adding such a customer is refused just like one whose kind is switched off.
 */
const modeOf = { 公客: 'usePublicCust', 私客: 'usePrivateCust', 抢客: 'useRushCust' } as const;

/** The form on which customers are entered and changed. */
export default endpoints({
  '/cust/get-add-cust-init-data.json': ({ data, user }) => {
    must(may(user, 'addCust'), '你没有新增客源的权限', 80);
    return ok({ ...formOf(user, bizTypeIn(data)), customFields: [], cust: custFrom(user, data) });
  },

  '/cust/get-cust-for-edit.json': ({ data, user }) => {
    const cust = editable(user, data.custId);
    // The pattern replaces the four characters before the last four: 13512340001 becomes
    // 135****0001. The protected mark tells the app that this is not the full number.
    const custContactList = cust.contacts.map((contact) =>
      isProtectedFrom(user, cust) ? { ...contact, tel: contact.tel.replace(/.{4}(?=.{4}$)/, '****'), protected: true } : contact,
    );
    return ok({
      ...formOf(user, cust.bizType),
      customFields: cust.customFields,
      cust: { ...omit(cust, 'contacts', 'customFields', 'collectedBy', 'partnerUserIds'), custContactList },
    });
  },

  '/cust/get-repeat-cust.json': ({ data, user }: Call<{ tel?: string }>) => {
    const holder = holderOf(user.corpId, bizTypeIn(data), must(data.tel, '请输入客户电话'), data.custId);
    // Finding nobody is a normal answer and not an error; the app gets an undefined customer.
    if (!holder) return ok({ cust: undefined });
    const { custName, avatarUrl: avatar, openType, level, status, priceBegin, priceEnd, createTime } = holder;
    return ok({ cust: { custName, avatar, openType, level, status, priceBegin, priceEnd, friendlyCreateTime: createTime.slice(0, 10) } });
  },

  '/cust/check-max-private-cust-of-current-user.json': ({ data, user }) => {
    assertPrivateRoom(user, bizTypeIn(data));
    return ok();
  },

  '/cust/check-max-private-cust-by-cust-id.json': ({ data, user }) => {
    // Room is checked for the person who looks after the customer, who need not be the one asking.
    // The signed-in user stands in only if nobody is set.
    const { corpId, serviceUserId = user.userId, bizType, custId } = custOf(user, data.custId);
    assertPrivateRoom({ corpId, userId: serviceUserId }, bizType, custId);
    return ok();
  },

  '/cust/add-cust.json': json(({ data, user }: Call<{ openType: Cust['openType'] }>) => {
    must(may(user, 'addCust'), '你没有新增客源的权限', 80);
    const bizType = bizTypeIn(data);
    const openType: Cust['openType'] = data.openType;
    must(custModesOf(user.corpId)[modeOf[openType]], '请选择客别');
    if (openType === '私客') assertPrivateRoom(user, bizType);
    // A lead is optional, but if one is sent it must be among those open to this user, and it must
    // not belong to a customer yet.
    const lead = !data.portalShareUserId
      ? undefined
      : must(
          leadsOpenTo(user).find(({ id }) => id === Number(data.portalShareUserId)),
          '线索不存在',
        );
    must(!lead?.custId, '该线索已关联客源');
    const request = toConvert(user, data);
    const contacts = contactsFrom(user, data);
    // Level and source are checked while this argument is built, so a refusal still leaves no
    // customer behind. The first contact gives the customer its name, so contactsFrom has to
    // return at least one. Without the right to set levels, the level starts out empty whatever
    // was sent.
    const { custId } = addCust(user, {
      ...needsFrom(data),
      bizType,
      openType,
      contacts,
      custName: contacts[0]!.custName,
      source: sourceIn(data),
      level: may(user, 'editCustLevel') ? levelIn(data) : '',
      gatherId: request?.id,
    });
    // These links wait until the customer is stored: the lead needs the new id, and a refused
    // entry must not leave the request tagged as converted.
    if (request) setTag(request, user.corpId, converted);
    if (lead) leads.update(lead.id, { custId });
    logCust(user, custId, '录入', '录入了客源');
    return ok({ cust: { custId } });
  }),

  '/cust/edit-cust.json': json(({ data, user }) => {
    const cust = editable(user, data.custId);
    // The stored customer goes along here, unlike when adding, so that the sent contacts can be
    // judged against the existing ones.
    const contacts = contactsFrom(user, data, cust);
    // Spreading false adds nothing. Without the right, the stored level or source therefore stays,
    // and the sent value is not even checked.
    custs.update(cust.custId, {
      ...needsFrom(data),
      contacts,
      custName: contacts[0]!.custName,
      ...(may(user, 'editCustLevel') && { level: levelIn(data) }),
      ...(may(user, 'editCustSource') && { source: sourceIn(data) }),
    });
    logCust(user, cust.custId, '修改', '修改了客源信息');
    return ok();
  }),
});
