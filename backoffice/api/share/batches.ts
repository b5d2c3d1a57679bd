import { now } from '../../frame/dates';
import { endpoints, must, ok, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { addToBatch, batchRow, houseBatches } from '../../world/share/batches';
import type { Staff } from '../../world/staff/staff';

const most = 20;

const batchOf = (user: Staff, { shareId }: Fields) =>
  must(
    houseBatches.first((batch) => batch.shareId === Number(shareId) && batch.userId === user.userId),
    '房单不存在或已删除',
  );

function titleIn({ title }: Fields) {
  const text = must(String(title ?? '').trim(), '请输入房单标题');
  must(text.length <= most, `房单标题不能超过${most}字`);
  return text;
}

/** Sets of listings that are shared as one page. */
export default endpoints({
  '/houseBatchShare/page.json': ({ data, user }) => {
    const own = houseBatches.find(({ userId, title }) => userId === user.userId && title.includes(data.searchString ?? ''));
    const rows = own.sort((one, other) => other.modifyTime.localeCompare(one.modifyTime)).map(batchRow);
    return ok({ data: pageOf(rows, data) });
  },

  '/houseBatchShare/random-title.json': () =>
    ok({ data: ['为你精选的好房', '近地铁，通勤无忧', '南北通透，采光好', '性价比之选', '本周新上房源'] }),

  '/houseBatchShare/save.json': ({ data, user }) => {
    const time = now();
    const batch = houseBatches.add({ userId: user.userId, title: titleIn(data), createTime: time, modifyTime: time, entries: [] });
    return ok({ data: batch.shareId });
  },

  '/houseBatchShare/update.json': ({ data, user }) => {
    const { shareId } = batchOf(user, data);
    houseBatches.update(shareId, { title: titleIn(data), modifyTime: now() });
    return ok({ data: shareId });
  },

  '/houseBatchShare/save-house.json': ({ data, user }) => {
    const batch = batchOf(user, data);
    const houseIds = (must(data.houseIds, '请选择房源') as unknown[]).map(Number);
    must(batch.entries.length + houseIds.length <= most, `一个房单最多${most}套房源`);
    return ok({ data: { repeat: addToBatch(batch, Number(data.bizType) === 1 ? 1 : 2, houseIds) } });
  },
});
