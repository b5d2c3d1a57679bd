/*
 * Derives an estate's floor plans and photos from data that exists already, so nothing is stored
 * here. Plans come from the rooms table, photo addresses from the sectionId alone.
 */
import { planOf, rooms } from './rooms';
import type { Section } from './sections';

/** The floor plans that the estate dictionary has: one for each number of rooms found there. */
export function sectionLayouts({ sectionId }: Section) {
  // The sort is what lets the next step find repeats by looking at just the previous room.
  const homes = rooms.find((room) => room.sectionId === sectionId && !!room.room).sort((one, other) => one.room - other.room);
  const kinds = homes.filter(({ room }, position) => room !== homes[position - 1]?.room);
  return kinds.map((kind) => {
    const { room, hall, toilet, balcony, area, towards } = kind;
    const remark = `${towards === '南北' ? '南北通透' : `客厅朝${towards}`}，户型方正，${toilet > 1 ? '主卧带独立卫生间' : '动线紧凑'}。`;
    return { room, hall, toilet, balcony, area, towards, remark, layoutImg: planOf(kind) };
  });
}

/**
 * Ten numbers are set aside per estate: estate 7 uses 70 to 73, so no two estates share one.
 */
export const sectionPhotos = ({ sectionId }: Section) =>
  ['facade', 'garden', 'facade', 'garden'].map((kind, position) => ({ url: `/files/photo/${kind}/${sectionId * 10 + position}.jpg` }));
