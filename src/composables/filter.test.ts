/*
 * Checks that draft edits reach the applied values only through `confirm`, that `set` goes round
 * the draft, and which values `isSet` counts.
 */
import { expect, test, vi } from 'vitest';
import { openRange, useFilter } from './filter';

const defaults = () => ({ rooms: [] as string[], status: ['有效'], price: openRange('元/月') });

test('what a menu edits applies with "确定" only', () => {
  const apply = vi.fn(() => {
    // The applied values must already be the new ones when `apply` runs.
    expect(filter.applied.rooms).toEqual(['3']);
  });
  const filter = useFilter(defaults, apply);
  filter.open();
  filter.draft.rooms = ['3'];
  filter.open();
  expect(filter.draft.rooms).toEqual([]);

  filter.draft.rooms = ['3'];
  filter.draft.status = ['全部'];
  filter.confirm();
  expect(apply).toHaveBeenCalledExactlyOnceWith({ ...defaults(), rooms: ['3'], status: ['全部'] });

  filter.open();
  filter.reset(['status']);
  expect([filter.draft.status, filter.applied.status]).toEqual([['有效'], ['全部']]);
  // `open` gave the draft a clone, so a push into its array must not reach the applied one.
  filter.draft.rooms.push('4');
  expect(filter.applied.rooms).toEqual(['3']);
});

test('values set past the menus take no unconfirmed edits along', () => {
  const apply = vi.fn();
  const filter = useFilter(defaults, apply);
  filter.open();
  filter.draft.rooms = ['5'];
  filter.set({ status: [] });
  expect(apply).toHaveBeenLastCalledWith({ ...defaults(), status: [] });
});

test('a field counts as set when it asks for something', () => {
  const filter = useFilter(defaults, () => {});
  // Another unit differs from the default, yet a range without bounds or choices does not filter.
  filter.set({ price: openRange('元/年') });
  expect(filter.isSet('price')).toBe(false);
  // The empty `status` counts as set because its default is 有效.
  filter.set({ price: { ...openRange('元/年'), begin: '3' }, status: [] });
  expect([filter.isSet('price'), filter.isSet('status'), filter.isSet('rooms')]).toEqual([true, true, false]);
});
