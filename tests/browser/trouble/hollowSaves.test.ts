import { expect, it } from 'vitest';
import { alter } from '../faults';
import { sees, tapButton } from '../taps';
import { useApp } from '../useApp';
import { filledForm } from './filledForm';
import { atStart, saves, type Save, type Steps } from './saves';

const app = useApp();

const toldAndLeft: Steps = async (page) => {
  await sees(page.getByRole('dialog'), '保存成功');
  await tapButton(page, '确认');
  await atStart(page);
};

// Saves whose reply tells where to go next. If this is missing, no page may open for a record without an id, and the form must close.
it.each<[keyof typeof saves, Steps]>([
  ['the claim of a listing', toldAndLeft],
  ['a new listing that goes to approval', atStart],
  ['a new customer', atStart],
  ['a new contract that goes to approval', atStart],
  ['the start of a signing', atStart],
  ['the sending of a signing', (page) => sees(page, '撤销合同')],
  ['an appointment', atStart],
  ['a viewing', atStart],
])('%s is done with when its success comes without data', async (name, arrive) => {
  const save: Save = saves[name]();
  const form = await filledForm(app, save);
  await alter(form.page, save.path, () => ({ ok: true }));
  await form.button.click();
  await save.answers?.(form.page);
  await arrive(form.page);
  await form.read();
  expect(save.stored()).toHaveLength(1);
});
