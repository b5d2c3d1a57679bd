/*
 * Tests parts that many pages share: the search page, the drawing of foreign HTML and the frame
 * around embedded pages. Some tests use the kit page, which shows a single part chosen by its
 * address, and others use a real page that contains the part. The service is answered by hand just
 * where a refusal is needed.
 */
import { expect, it } from 'vitest';
import { topPage } from '../app';
import { useApp } from '../useApp';

const app = useApp();

it('pages through what a search finds, starts again for another text and remembers the choice', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/kit/index?frame=search' });
  const box = page.getByPlaceholder('搜索小区');
  await box.fill('阳光');
  // Bringing the 20th result into view is what makes the search fetch more, so the 21st can be
  // tapped.
  await page.getByText('阳光花园20期').scrollIntoViewIfNeeded();
  await page.getByText('阳光花园21期').click();
  await box.fill('没有这个');
  // The message cuts the text after three characters: 没有这个 becomes 没有这...
  await page.getByText('暂无“没有这...”的相关信息').waitFor();
  await box.fill('');
  await page.getByText('最近搜索').waitFor();
  // The chosen estate is remembered, while the other results of the same search are not.
  expect(await topPage(page).getByText('阳光花园').allInnerTexts()).toEqual(['阳光花园21期']);
});

it('tells of a refused search in the words of the service, and searches again', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/houseDetails/searchAgentMulti/index' });
  // Holds for one request, so the reload reaches the real service.
  await page.route('**/api/user/get-serving-user', (route) => route.fulfill({ json: { ok: false, msg: '查询过于频繁' } }), { times: 1 });
  await page.getByPlaceholder('搜索全公司人员').fill('沈');
  await page.getByText('查询过于频繁').waitFor();
  // A refusal must not look like a search that found nothing.
  expect(await page.getByText('无结果').count()).toBe(0);
  await page.getByText('重新加载').click();
  await topPage(page).getByText('沈知远').waitFor();
});

it('draws of HTML nothing that runs, asks for input or leads to another app', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/kit/index?frame=html' });
  const table = '<table><tbody><tr><td colspan="2" style="color: red">价</td></tr></tbody></table>';
  // Pairs of input and the exact markup expected from it. The table comes back unchanged, which
  // shows that harmless markup is kept rather than everything being removed.
  for (const [html, drawn] of [
    [table, table],
    ['<a href="https://example.com/a" onclick="alert(1)">甲</a>', '<a href="https://example.com/a">甲</a>'],
    ['<a href="javascript:alert(1)">乙</a><a href="tel:110">丙</a><a href="#/pages/sos/index">丁</a>', '<a>乙</a><a>丙</a><a>丁</a>'],
    ['戊<img src="x" onerror="alert(1)"><script>alert(1)</script><style>*{display:none}</style>', '戊<img>'],
    ['<form action="https://example.com"><input>己</form><iframe src="https://example.com"></iframe>', '己'],
  ] as const) {
    await page.getByPlaceholder('HTML').fill(html);
    expect(await page.locator('.f-html').innerHTML()).toBe(drawn);
  }
});

it('lets the page of the face check film, and no other', async () => {
  async function devicesOf(address: string) {
    const page = await app.visit({ as: 'broker', address });
    return topPage(page)
      .locator('iframe')
      .evaluate((frame) => {
        // The cast is needed because the DOM types of TypeScript don't know featurePolicy.
        const { featurePolicy } = frame as HTMLIFrameElement & { featurePolicy: { allowsFeature(name: string): boolean } };
        return ['camera', 'microphone'].filter((device) => featurePolicy.allowsFeature(device));
      });
  }
  expect(await devicesOf('/pages/facePrint/facePrint')).toEqual(['camera', 'microphone']);
  // A page of the app's own address would get both devices from the browser by default, so the
  // empty list shows that the frame withholds them.
  expect(await devicesOf(`/pages/systemNews/index?linkUrl=${encodeURIComponent(`${app.url}/desk`)}`)).toEqual([]);
});
