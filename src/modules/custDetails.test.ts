/*
 * Tests how long a customer's store lives and what a failed reload does to it. Effect scopes stand
 * in for pages, and spies on `custApi` answer in place of the service, so the number of record
 * requests shows when a store was loaded anew.
 */
import { expect, test, vi } from 'vitest';
import { effectScope } from 'vue';
import { custApi } from '@/services/cust/detailApi';
import { useCustDetails } from './custDetails';

/**
 * The comparison is with text because the store turns ids into strings before it asks. `delCust`
 * lies beside `cust`, from where the store moves it into `auth`.
 */
const record = (custId: unknown) => ({ ok: true, cust: { custId, bizType: 'buy' }, delCust: custId === '1' }) as never;

/** A page about a customer, as long as its scope runs. */
function openPage(custId: number) {
  const page = effectScope(true);
  const held = page.run(() => useCustDetails(custId))!;
  return { held, close: () => page.stop() };
}

test('a customer stays as they are while another is looked at above them, and are loaded afresh once their pages have closed', async () => {
  const load = vi.spyOn(custApi, 'getCustById').mockImplementation(async ({ custId }) => record(custId));
  vi.spyOn(custApi, 'getPartnerList').mockResolvedValue({ ok: true, code: 0 });
  vi.spyOn(custApi, 'listRecentlyLog').mockResolvedValue({ ok: true, code: 0 });

  const below = openPage(1);
  await below.held.initCust({ custId: 1 });
  const above = openPage(2);
  await above.held.initCust({ custId: 2 });
  expect(above.held.$state).toMatchObject({ cust: { custId: '2' }, auth: { delCust: false } });
  expect(below.held.$state).toMatchObject({ cust: { custId: '1' }, auth: { delCust: true } });

  // An editor of the same customer knows what the page beneath has loaded.
  const editor = openPage(1);
  // Ends one of two scopes on customer 1; the page below still holds the record.
  editor.close();
  expect(useCustDetails.held(1)?.cust).toBeDefined();

  below.close();
  expect(useCustDetails.held(1)).toBeUndefined();
  const again = openPage(1);
  expect(again.held.cust).toBeUndefined();
  await again.held.initCust({ custId: 1 });
  // One load each for 1 and 2, and one for 1 after its store was dropped.
  expect(load).toHaveBeenCalledTimes(3);
});

test('a reload that fails leaves the record', async () => {
  vi.spyOn(custApi, 'getCustById').mockResolvedValueOnce(record('1')).mockRejectedValue(new Error('no answer'));
  const { held } = openPage(1);
  await held.initCust({ custId: 1 });
  // Called directly, as `initCust` may skip a reload.
  await held.custupdata();
  expect(held.$state).toMatchObject({ cust: { custId: '1' }, failed: '' });
});
