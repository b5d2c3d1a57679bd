import { beforeEach, expect, test, vi } from 'vitest';
import { custApi } from '@/services/cust/detailApi';
import { useCustDetails } from './custDetails';

/** Every call waits until the test answers it. */
let waiting: { custId: unknown; answer: () => void }[];
const later = (reply: (custId: unknown) => object) =>
  (({ custId }: { custId: unknown }) =>
    new Promise((resolve) => waiting.push({ custId, answer: () => resolve({ ok: true, ...reply(custId) }) }))) as never;

async function answer(custId: string) {
  waiting.filter((call) => call.custId === custId).forEach((call) => call.answer());
  await new Promise((done) => setTimeout(done));
}

beforeEach(() => {
  waiting = [];
  vi.restoreAllMocks();
  vi.spyOn(custApi, 'getCustById').mockImplementation(later((custId) => ({ cust: { custId, bizType: 'buy' }, delCust: true })));
  vi.spyOn(custApi, 'getPartnerList').mockImplementation(later((userId) => ({ data: [{ userId }] })));
  vi.spyOn(custApi, 'listRecentlyLog').mockImplementation(later((id) => ({ data: [{ id }] })));
  vi.spyOn(custApi, 'listCustContact').mockImplementation(
    later((tel) => ({ followWhenViewCustContact: '不需要', custContactList: [{ tel }] })),
  );
});

test('nothing of a customer stays or arrives once another is asked for', async () => {
  const store = useCustDetails();
  void store.initCust({ custId: 1 });
  await answer('1');
  expect(store.auth.delCust).toBe(true);

  void store.refreshPage('1');
  void store.getCoreMessage('1');
  void store.initCust({ custId: 2 });
  expect(store.$state).toMatchObject({ cust: undefined, partnerList: [], recentLogs: [] });
  expect(store.auth).toEqual({});

  await answer('2');
  await answer('1');
  expect(store.$state).toMatchObject({
    cust: { custId: '2' },
    partnerList: [{ userId: '2' }],
    recentLogs: [{ id: '2' }],
    coreMessage: { ownerList: [] },
  });

  await store.refreshPage('1');
  await store.initCust({ custId: '2' });
  expect(custApi.getCustById).toHaveBeenCalledTimes(3);
});

test('a reload that fails leaves the record', async () => {
  const store = useCustDetails();
  void store.initCust({ custId: 1 });
  await answer('1');
  vi.spyOn(custApi, 'getCustById').mockRejectedValue(new Error('no answer'));
  await store.custupdata();
  expect(store.$state).toMatchObject({ cust: { custId: '1' }, failed: '' });
});
