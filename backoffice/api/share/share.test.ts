// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { houses } from '../../world/house/houses';
import { articles } from '../../world/share/articles';
import { houseBatches } from '../../world/share/batches';

beforeEach(resetWorld);

const asBroker = () => signedIn('13800000003');

test('a batch skips repeats, holds twenty, and hides from customers what is no longer offered', async () => {
  const call = await asBroker();
  const { data: shareId } = await call('/houseBatchShare/save.json', { title: '试验' });
  // Open listings of company 1 that are valid and not sealed, so the broker can add them and
  // customers can see them. The steps below need at least 21.
  const ids = houses
    .find(({ corpId, status, seal, openType }) => corpId === 1 && status === '有效' && !seal && openType === '公盘')
    .map(({ houseId }) => houseId);
  const add = (houseIds: number[]) => call('/houseBatchShare/save-house.json', { shareId, bizType: 2, houseIds });

  expect(await add(ids.slice(0, 2))).toMatchObject({ data: { repeat: false } });
  // The first two are in the batch already, so this reports a repeat and still fills it up to
  // exactly twenty.
  expect(await add(ids.slice(0, 20))).toMatchObject({ data: { repeat: true } });
  expect(await add(ids.slice(20, 21))).toMatchObject({ ok: false, msg: '一个房单最多20套房源' });

  // Two different reasons for hiding, one listing each: a status that is no longer valid, and a
  // seal borrowed from a listing that has one.
  houses.update(ids[0]!, { status: '无效' });
  houses.update(ids[1]!, { seal: houses.first(({ seal }) => !!seal)!.seal });
  const { data } = await call('/houseBatchShare/outside-detail.json', { shareId });
  expect(data.houseBatchShare).toMatchObject({ houseAvailableNum: 18, houseUnavailableNum: 2 });
  expect(data.houseShareDetails).toHaveLength(18);
});

test('a broker deletes neither an article nor the batch of a colleague', async () => {
  const call = await asBroker();
  const { articleId } = articles.all()[0]!;
  // The message expected below is the one for a batch that doesn't exist, so the answer doesn't
  // reveal that a colleague owns it.
  const { shareId } = houseBatches.first(({ userId }) => userId !== 3)!;
  // The status is a valid one, so the refusal can only come from the missing right.
  expect(await call('/portalArticle/update-status.json', { articleId, status: -1 })).toMatchObject({ msg: '你没有删除资讯的权限' });
  expect(await call('/houseBatchShare/remove.json', { shareId })).toMatchObject({ msg: '房单不存在或已删除' });
});
