import { shallowRef } from 'vue';
import { getStorage, listIn, setStorage } from '@/platform/storage';
import { storage } from '@/utils/storage';

interface RememberedOptions<Item> {
  /** The maximum number of items; the oldest are dropped. */
  max?: number;
  /** Tells whether two items are the same; an item added again moves to the front. */
  same?: (one: Item, other: Item) => boolean;
  /** Each user of the phone has their own list. */
  perUser?: boolean;
}

export type Remembered<Item> = ReturnType<typeof remembered<Item>>;

/** A short list kept on the phone, the newest first: search histories, people often chosen. */
export function remembered<Item>(key: string, { max = Infinity, same = Object.is, perUser = true }: RememberedOptions<Item>) {
  const read = () => (perUser ? storage.getStorageSync(key) : getStorage(key));
  const items = shallowRef(listIn<Item>(read()));

  function keep(list: Item[]) {
    items.value = list;
    if (perUser) storage.setStorageSync(key, list);
    else setStorage(key, list);
  }

  return {
    items,
    keep,
    add: (item: Item) => keep([item, ...items.value.filter((known) => !same(known, item))].slice(0, max)),
    clear: () => keep([]),
  };
}
