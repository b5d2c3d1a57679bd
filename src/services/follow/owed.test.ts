import { mount } from '@vue/test-utils';
import { expect, test, vi } from 'vitest';
import { pageKey } from '@/app/page';
import { back, open, relaunch } from '@/app/stack';
import { useOwedFollowUp } from './owed';

test('a follow-up is demanded once, and only while the page that asked is on top', async () => {
  relaunch('/pages/workbench/index');
  const answers: ((houseId: number) => void)[] = [];
  const demand = vi.fn(() => void open('/pages/houseDetails/manageLog/editFollowTask/index'));
  const page = open('/pages/houseDetails/index')!;
  const setup = () => {
    useOwedFollowUp(() => new Promise((answer) => answers.push(answer)), demand);
    return () => null;
  };
  mount({ setup }, { global: { provide: { [pageKey]: page } } });
  const answer = async (call: number) => {
    answers[call]!(7);
    await new Promise((settled) => setTimeout(settled));
  };

  page.ready();
  open('/pages/setting/index');
  await answer(0);
  expect(demand).not.toHaveBeenCalled();

  back();
  open('/pages/setting/index');
  back();
  await answer(1);
  await answer(2);
  expect(demand).toHaveBeenCalledExactlyOnceWith(7);
});
