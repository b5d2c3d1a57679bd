import { planOf, rooms } from './rooms';
import type { Section } from './sections';

/** The floor plans that the estate dictionary has: one for each number of rooms found there. */
export function sectionLayouts({ sectionId }: Section) {
  const homes = rooms.find((room) => room.sectionId === sectionId && !!room.room).sort((one, other) => one.room - other.room);
  const kinds = homes.filter(({ room }, position) => room !== homes[position - 1]?.room);
  return kinds.map((kind) => ({ room: kind.room, area: kind.area, layoutImg: planOf(kind) }));
}

export const sectionPhotos = ({ sectionId }: Section) =>
  ['facade', 'garden', 'facade', 'garden'].map((kind, position) => ({ url: `/files/photo/${kind}/${sectionId * 10 + position}.jpg` }));
