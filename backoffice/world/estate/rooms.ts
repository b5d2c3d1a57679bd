/*
 * Expands each estate into buildings, units and rooms, three tables that build on one another in
 * that order. Each level copies the ids of the levels above it, so a room can be found by estate,
 * building or unit without a join. The kind of estate, read from its sectionType, decides how many
 * units, floors and doors there are and which layouts occur.
 */
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { sections, type Section } from './sections';

interface Block {
  blockId: number;
  sectionId: number;
  /**
   * Text, because listings are matched to buildings by comparing this with their own blockNo.
   */
  blockNo: string;
  blockName: string;
}

interface Unit {
  unitId: number;
  sectionId: number;
  blockId: number;
  unitNo: string;
  unitName: string;
}

export interface Room {
  id: number;
  sectionId: number;
  blockId: number;
  unitId: number;
  cellNo: string;
  floor: number;
  totalFloor: number;
  area: number;
  room: number;
  hall: number;
  toilet: number;
  balcony: number;
  towards: string;
}

/**
 * blockNo starts again at 1 in each estate, while blockId runs on through all of them.
 */
export const blocks = table<Block>('blockId', () =>
  sections
    .all()
    .flatMap(({ sectionId, totalBlock }) =>
      Array.from({ length: totalBlock }, (_, index) => ({ sectionId, blockNo: String(index + 1), blockName: '栋' })),
    )
    .map((block, index) => ({ blockId: index + 1, ...block })),
);

/** Only homes have several units. */
const unitsIn = ({ sectionType }: Section) => (sectionType.includes('住宅') ? 2 : 1);

/**
 * The estate is looked up again for its type, since a block holds only the sectionId.
 */
export const units = table<Unit>('unitId', () =>
  blocks
    .all()
    .flatMap(({ sectionId, blockId }) =>
      Array.from({ length: unitsIn(sections.get(sectionId)!) }, (_, index) => ({
        sectionId,
        blockId,
        unitNo: String(index + 1),
        unitName: '单元',
      })),
    )
    .map((unit, index) => ({ unitId: index + 1, ...unit })),
);

type Plan = Pick<Room, 'room' | 'hall' | 'toilet' | 'balcony' | 'towards'> & { area: [number, number] };

/**
 * area is the range in m² from which a room's own area is drawn.
 */
const homePlans: Plan[] = [
  { room: 1, hall: 1, toilet: 1, balcony: 0, towards: '南', area: [38, 55] },
  { room: 2, hall: 1, toilet: 1, balcony: 1, towards: '南', area: [58, 78] },
  { room: 2, hall: 2, toilet: 1, balcony: 1, towards: '东南', area: [75, 92] },
  { room: 3, hall: 2, toilet: 1, balcony: 1, towards: '南北', area: [86, 105] },
  { room: 3, hall: 2, toilet: 2, balcony: 2, towards: '南北', area: [108, 139] },
  { room: 4, hall: 2, toilet: 2, balcony: 2, towards: '南北', area: [138, 188] },
];
const villaPlan: Plan = { room: 5, hall: 3, toilet: 4, balcony: 3, towards: '南北', area: [220, 460] };
/**
 * With room at 0 these spaces are no homes, and sectionLayouts passes over them.
 */
const openPlan: Plan = { room: 0, hall: 0, toilet: 0, balcony: 0, towards: '南', area: [90, 680] };
const workPlan: Plan = { ...openPlan, area: [900, 6200] };

/** With `whole`, one door leads to all floors. */
function shapeOf({ sectionType }: Section): { floors: [number, number]; doors: number; plans: Plan[]; whole?: boolean } {
  // The first match wins, so an estate with several uses gets the shape of its homes if it has
  // any. What matches nothing is treated as a workshop or warehouse.
  if (sectionType.includes('住宅')) return { floors: [6, 26], doors: 2, plans: homePlans };
  if (sectionType.includes('别墅')) return { floors: [2, 4], doors: 1, plans: [villaPlan], whole: true };
  if (sectionType.includes('写字楼')) return { floors: [12, 32], doors: 4, plans: [openPlan] };
  return { floors: [1, 4], doors: 1, plans: [workPlan] };
}

export const rooms = table<Room>('id', () => {
  // Each unit draws its height first, then a plan and an area per door. A change to that order
  // gives all later rooms other values.
  const luck = chance(50);
  let id = 0;
  return units.all().flatMap(({ sectionId, blockId, unitId }) => {
    const { floors, doors, plans, whole } = shapeOf(sections.get(sectionId)!);
    const totalFloor = luck.int(...floors);
    // Rooms above one another share their layout.
    const columns = Array.from({ length: doors }, () => {
      // Takes the range out of the plan, so that only the drawn number reaches the room.
      const { area, ...plan } = luck.pick(plans);
      // Draws in tenths: 380 to 550 becomes 38.0 to 55.0 m².
      return { ...plan, area: luck.int(area[0] * 10, area[1] * 10) / 10 };
    });
    // A whole house yields a single room on floor 1, yet totalFloor keeps its real height.
    // Elsewhere every floor repeats the columns, so floor 12 has 1201 and 1202 with two doors.
    return Array.from({ length: whole ? 1 : totalFloor }, (_, index) => index + 1).flatMap((floor) =>
      columns.map((plan, door) => ({
        id: ++id,
        sectionId,
        blockId,
        unitId,
        cellNo: `${floor}0${door + 1}`,
        floor,
        totalFloor,
        ...plan,
      })),
    );
  });
});

/** The drawing of a home's layout. */
export const planOf = ({ room, hall, toilet, balcony }: Partial<Omit<Plan, 'area'>>) =>
  `/files/plan/${room}-${hall}-${toilet}-${balcony}.png`;
