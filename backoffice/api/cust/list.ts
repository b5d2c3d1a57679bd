/*
 * Serves the customer list with its settings, its place lookups and the messages about batch
 * transfers. A list request flows from the search through paging to the building of rows, and the
 * search and the rows share one activity lookup. The zone and section lookups give nothing for an
 * empty search text instead of the whole dictionary. Transfer messages store only customer ids, so
 * their rows are built from the customers as they are now.
 */
import { endpoints, json, must, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { custTransfers } from '../../world/cust/batchTransfers';
import { custs, maySee } from '../../world/cust/custs';
import { custTags, findCusts } from '../../world/cust/query';
import { activities, custRows } from '../../world/cust/rows';
import { custDistricts, custLevels, custModesOf, custSources } from '../../world/cust/settings';
import { zones } from '../../world/estate/places';
import { sections } from '../../world/estate/sections';
import { may } from '../../world/staff/rights';
import { rangesOf } from '../../world/staff/scopes';

/** The customers tab. */
export default endpoints({
  '/cust/get-cust-list-init-data.json': ({ user }) =>
    ok({
      ...custModesOf(user.corpId),
      useSealCust: false,
      enableCustGradualDrop: false,
      districtList: custDistricts(),
      visitCustBuy: may(user, 'visitCustBuy'),
      visitCustFindRent: may(user, 'visitCustFindRent'),
      visitSomeModuleFromPhone: may(user, 'visitSomeModuleFromPhone'),
      viewCustListLookLog: may(user, 'viewCustListLookLog'),
      freezeUserAssignXiansuo: may(user, 'addEditFreezeUser'),
    }),

  '/cust/list-user-range.json': ({ user }) => ok({ rangeList: rangesOf(user) }),

  '/cust/config.json': ({ data }) =>
    ok({
      data: {
        custFromSetting: custSources,
        custLevelSetting: custLevels,
        custTagSetting: custTags(data.bizType === 'findRent' ? 'findRent' : 'buy').map(({ tag, tagType }) => ({ tag, tagType })),
      },
    }),

  '/cust/list-cust-by-page.json': json(({ data, user }) => {
    // The type has no default here, unlike in the config call, where anything but 'findRent'
    // counts as 'buy'.
    must(data.bizType === 'buy' || data.bizType === 'findRent', '缺少客源类型');
    // Made once per request and handed to both the search and the rows, so that what is filtered
    // on and what is shown agree.
    const activityOf = activities();
    // Paging comes before custRows, so rows are built for the requested page only.
    const page = pageOf(findCusts(user, data, activityOf), data);
    return ok({ page: { ...page, records: custRows(page.records, activityOf) } });
  }),

  '/cust/getZones': ({ data: { searchStr } }: Call<{ searchStr?: string }>) =>
    ok({
      zoneList: zones
        .find(({ zoneName }) => !!searchStr && zoneName.includes(searchStr))
        .map(({ zoneId, zoneName }) => ({ zoneId, zoneName })),
    }),

  '/section/listSectionByPage': ({ data: { section } }: Call<{ section?: string }>) =>
    sections
      .find(({ sectionName }) => !!section && sectionName.includes(section))
      .slice(0, 20)
      .map(({ sectionName, district, zone }) => ({ sectionName, district, zone })),

  '/cust/init-for-batch-transfer-message.json': ({ user }) => ok({ data: custModesOf(user.corpId) }),

  '/cust/page-for-batch-transfer-message.json': ({ data, user }) => {
    const transfer = custTransfers.get(data.contentId);
    // A message of another company is refused with the same words as one that does not exist.
    const { custIds } = must(transfer?.corpId === user.corpId && transfer, '消息不存在');
    // Customers deleted since the transfer drop out, then those the user may not see. Of ids 1, 2
    // and 3, with 2 deleted and 3 hidden, only 1 is paged and counted.
    const moved = custIds.flatMap((custId) => custs.get(custId) ?? []).filter((cust) => maySee(user, cust));
    return ok({ page: pageOf(custRows(moved), data) });
  },
});
