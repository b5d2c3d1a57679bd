import { it } from 'vitest';
import { answerWith } from '../faults';
import { sees } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

// A blank form in place of the record would be saved over it.
it.each([
  ['houseEdit/index?houseId=1&bizType=sell&houseType=住宅', '/house/get-init-data-for-edit-house.json', '初始化失败'],
  ['custEdit/index?custId=20&bizType=findRent', '/cust/get-cust-for-edit.json', '初始化失败'],
  ['takeLook/editLook/index?lookId=1', '/look/get-look-detail.json', '服务初始化异常'],
])('%s counts a reply without its record as a failed load', async (address, path, words) => {
  const page = await app.visit({ as: 'admin', address: `/pages/${address}`, before: (page) => answerWith(page, path, { ok: true }) });
  await sees(page, words);
});
