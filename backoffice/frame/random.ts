/** Random numbers that repeat: the same seed gives the same world. */
export function chance(seed: number) {
  let state = seed >>> 0;
  const next = () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  return {
    next,
    /** A whole number from `low` to `high`, both included. */
    int: (low: number, high: number) => low + Math.floor(next() * (high - low + 1)),
    pick: <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)]!,
    /** `"A 1 B 3"`: A in one of four cases, B in three. */
    weighted(text: string) {
      const lots = [...text.matchAll(/(\S+) (\d+)/g)].flatMap(([, word, weight]) => Array<string>(Number(weight)).fill(word!));
      return lots[Math.floor(next() * lots.length)]!;
    },
    /** True in `percent` of a hundred cases. */
    odds: (percent: number) => next() * 100 < percent,
  };
}

export type Chance = ReturnType<typeof chance>;
