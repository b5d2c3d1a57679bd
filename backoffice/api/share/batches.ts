/*
 * Lets a user put listings and projects together under a title and share them as one page. A batch
 * carries its entries inside its own record, and calls that name a batch fetch it through
 * `batchOf` with the user, which refuses a colleague's. One function builds the full detail: the
 * inside view drops the link from it, and the outside view drops the entries that can't be shown.
 * Renaming a batch or removing a house renews the time by which the list is sorted.
 */
import { now } from '../../frame/dates';
import { endpoints, json, must, ok, type Call, type Fields } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import { houseOf } from '../../world/house/changes';
import { addToBatch, batchOf, batchRow, houseBatches, isShowable } from '../../world/share/batches';
import { codePicture, jumpLink, portalPage, shortLink } from '../../world/share/links';
import { projectOf, shownHouse } from '../../world/share/subjects';
import type { Staff } from '../../world/staff/staff';

/**
 * Limits the length of a title; the number of houses in a batch is not checked against it here.
 */
const most = 20;

/**
 * The same address goes out twice, as a link and as the content of the code, so both lead to one
 * page.
 */
function detailOf(user: Staff, shareId: unknown) {
  const batch = batchOf(user, shareId);
  const mobileUrl = portalPage(user, '/houseBatchShare', { shareId: batch.shareId });
  // Each entry keeps its own id beside the house, and that id is what a later removal has to name.
  const houseShareDetails = batch.entries.map((entry) => ({ ...entry, house: shownHouse(user, entry) }));
  return { houseBatchShare: batchRow(batch), houseShareDetails, qrCodeBase64: codePicture(mobileUrl), mobileUrl };
}

function titleIn({ title }: Fields) {
  // Trimmed before it is measured, so twenty characters with spaces around them still pass while
  // spaces alone are refused. The `??` keeps a missing title from turning into the word
  // "undefined".
  const text = must(String(title ?? '').trim(), '请输入房单标题');
  must(text.length <= most, `房单标题不能超过${most}字`);
  return text;
}

/** Sets of listings that are shared as one page. */
export default endpoints({
  '/houseBatchShare/page.json': ({ data, user }) => {
    const own = houseBatches.find(({ userId, title }) => userId === user.userId && title.includes(textOf(data.searchString)));
    // Sorted as a whole before the page is cut, so the latest change stands first on the first
    // page.
    const rows = own.sort((one, other) => other.modifyTime.localeCompare(one.modifyTime)).map(batchRow);
    return ok({ data: pageOf(rows, data) });
  },

  '/houseBatchShare/random-title.json': () =>
    ok({ data: ['为你精选的好房', '近地铁，通勤无忧', '南北通透，采光好', '性价比之选', '本周新上房源'] }),

  '/houseBatchShare/save.json': json(({ data, user }) => {
    // Read once, so that a new batch has exactly the same time for its creation and its last
    // change.
    const time = now();
    const batch = houseBatches.add({ userId: user.userId, title: titleIn(data), createTime: time, modifyTime: time, entries: [] });
    return ok({ data: batch.shareId });
  }),

  '/houseBatchShare/update.json': json(({ data, user }) => {
    const { shareId } = batchOf(user, data.shareId);
    houseBatches.update(shareId, { title: titleIn(data), modifyTime: now() });
    return ok({ data: shareId });
  }),

  '/houseBatchShare/save-house.json': json(({ data, user }: Call<{ houseIds?: unknown[] }>) => {
    const batch = batchOf(user, data.shareId);
    const bizType = Number(data.bizType) === 1 ? 1 : 2;
    const ids: unknown[] = must(data.houseIds, '请选择房源');
    // All ids are resolved before the batch is touched, so one that can't be found stops the
    // request with nothing added. Any type other than 1 is looked up as a listing.
    const houseIds = ids.map((id) => (bizType === 1 ? projectOf : houseOf)(user, id).houseId);
    return ok({ data: { repeat: addToBatch(batch, bizType, houseIds) } });
  }),

  '/houseBatchShare/inside-detail.json': ({ data, user }) => ok({ data: omit(detailOf(user, data.shareId), 'mobileUrl') }),

  '/houseBatchShare/outside-detail.json': ({ data, user }) => {
    const detail = detailOf(user, data.shareId);
    // Only the details are filtered; the summary still counts what is hidden. With twenty entries,
    // two of them withdrawn, it reports 18 available and 2 unavailable beside 18 details.
    return ok({ data: { ...detail, houseShareDetails: detail.houseShareDetails.filter(isShowable) } });
  },

  '/houseBatchShare/remove-house.json': ({ data, user }) => {
    const { shareId, entries } = batchOf(user, data.shareId);
    const kept = entries.filter(({ id }) => id !== Number(data.id));
    // Equal lengths mean that no entry had this id, so the call ends before the batch gets a new
    // time of change.
    must(kept.length < entries.length, '该房源已移除');
    houseBatches.update(shareId, { entries: kept, modifyTime: now() });
    return ok();
  },

  '/houseBatchShare/remove.json': ({ data, user }) => {
    houseBatches.remove(batchOf(user, data.shareId).shareId);
    return ok();
  },

  '/houseBatchShare/get-xcx-url-link.json': ({ data, user, headers }) => ok({ data: batchOf(user, data.id) && jumpLink(headers.host) }),

  '/houseBatchShare/get-wechat-shortlink.json': ({ data, user }) =>
    ok({ data: { shortLink: shortLink('batch', batchOf(user, data.shareId).shareId) } }),
});
