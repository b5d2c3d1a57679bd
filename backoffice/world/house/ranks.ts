import { houses, type House } from './houses';

const places = 3;
const mostLookedFor = 2;

/** The place of a listing among those that are looked for most around it; nothing beyond the first few. */
export function rankOf({ houseId, corpId, bizType, zone, district }: House) {
  const around = houses
    .find((house) => house.corpId === corpId && house.bizType === bizType && house.zone === zone && !!house.lookCount)
    .sort((one, other) => other.lookCount! - one.lookCount!);
  const place = around.findIndex((house) => house.houseId === houseId);
  if (place < 0 || place >= places) return undefined;
  return { ranking: true, zone, district, rankingNum: place + 1, rankingType: mostLookedFor };
}
