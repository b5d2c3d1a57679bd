/*
 * Serves the page of a single customer and the small edits made on it: remark, needs, avatar and
 * personal bookmarks. Each request looks up the customer for the signed-in user first. The page
 * gathers the customer's public fields, the profiles of the staff concerned, the company's
 * switches and the user's rights in one answer. Changes to the remark and the needs are also
 * logged, whereas bookmarks and avatars are not.
 */
import { endpoints, json, must, ok, type Call, type Fields } from '../../frame/endpoints';
import { storeFile } from '../../frame/uploads';
import { switchesOf } from '../../world/corp/configs';
import { custInPublic } from '../../world/cust/changes';
import { custOf, custs, maySee, type Cust } from '../../world/cust/custs';
import { needsFrom } from '../../world/cust/entry';
import { logCust } from '../../world/cust/logs';
import { custRights } from '../../world/cust/rights';
import { custCustomFieldMap, custFieldMap } from '../../world/cust/settings';
import { sections } from '../../world/estate/sections';
import { leadsOfCust } from '../../world/gain/leads';
import { profileOf } from '../../world/staff/staff';

/**
 * An empty text would split into one empty name, so the filter makes it an empty list.
 */
const namesIn = (joined: string) => joined.split(',').filter(Boolean);

/** The districts that the customer wants, each with its wanted trade areas. */
function districtZoneList(cust: Cust) {
  // A trade area brings its district along even if the customer did not name it. With district A
  // and a trade area x that lies in B, the result is A with no areas and B with x. The set keeps a
  // district from appearing twice, and the named ones come first.
  const zones = namesIn(cust.zone).map((zone) => ({ zone, district: sections.first((section) => section.zone === zone)?.district }));
  return [...new Set([...namesIn(cust.district), ...zones.flatMap(({ district }) => district ?? [])])].map((district) => ({
    district,
    zoneList: zones.filter((wanted) => wanted.district === district).map(({ zone }) => zone),
  }));
}

function collect({ data, user }: Call, isCollected: boolean) {
  const cust = custOf(user, data.custId);
  // The user is taken out before being added, so collecting twice leaves one entry, and cancelling
  // without having collected changes nothing.
  cust.collectedBy = [...cust.collectedBy.filter((userId) => userId !== user.userId), ...(isCollected ? [user.userId] : [])];
  return ok();
}

/** The page of one customer, and the small changes made on it. */
export default endpoints({
  '/cust/get-cust-by-id.json': ({ data, user }) => {
    const cust = must(custs.get(data.custId), '客源不存在');
    // A missing customer and one that the user may not see get different answers; only the second
    // carries code 80.
    must(maySee(user, cust), '无权查看该客源', 80);
    const { usePublicCust, usePrivateCust, useRushCust, minWordOfCustWriteFollow } = switchesOf(user.corpId);
    // The rights are spread last, so they win over any field of the same name above them.
    return ok({
      cust: {
        ...custInPublic(cust),
        linked: leadsOfCust(cust.custId).length > 0,
        collected: cust.collectedBy.includes(user.userId),
        districtZoneList: districtZoneList(cust),
        createTimeString: cust.createTime.slice(0, 16),
      },
      serviceUser: profileOf(cust.serviceUserId),
      createUser: profileOf(cust.createUserId),
      fieldMap: custFieldMap(cust.bizType),
      customFieldMap: custCustomFieldMap,
      customFields: cust.customFields,
      usePublicCust,
      usePrivateCust,
      useRushCust,
      minWordOfCustWriteFollow,
      ...custRights(user, cust),
    });
  },

  '/cust/update-data.json': json(({ data, user }: Call<{ data?: Fields }>) => {
    const cust = custOf(user, data.custId);
    const sent: Fields = must(data.data, '缺少修改内容');
    must(custRights(user, cust).editCustOtherInfo, '你没有修改该客源的权限');
    // Type 1 touches the remark alone; any other type rewrites the customer's needs.
    if (Number(data.type) === 1) {
      const remark = String(sent.remark ?? '');
      must(remark.length <= 500, '备注不能超过500字');
      custs.update(cust.custId, { remark });
      logCust(user, cust.custId, '编辑客源', '修改了备注');
    } else {
      // The stored tags and remark are placed over the sent ones, so this form cannot change them.
      // Custom fields arrive under the name fields and are renamed here.
      custs.update(cust.custId, needsFrom({ ...sent, tags: cust.tags, remark: cust.remark, customFields: sent.fields }));
      logCust(user, cust.custId, '编辑客源', '修改了客户需求');
    }
    return ok();
  }),

  '/cust/upload-cust-avatar.json': ({ data, files, user }) => {
    const cust = custOf(user, data.custId);
    // Only the first file is used, and the log in this module is not written for it.
    const file = must(files[0], '请选择图片');
    cust.avatarUrl = `/files${storeFile(file)}`;
    return ok({ imgUrl: cust.avatarUrl, fileName: file.name });
  },

  '/cust/collect.json': (call) => collect(call, true),

  '/cust/cancel-collect.json': (call) => collect(call, false),
});
