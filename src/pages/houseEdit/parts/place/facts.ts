import type { ShallowRef } from 'vue';
import type { Cell } from '@/services/estate/records';
import { isEmpty } from '@/utils/emptiness';
import { wordsOf } from '@/utils/words';
import { useEntry } from '../../model/entry';
import { hasSource, totalArea, type Filled, type RoomRow, type Typed } from '../../model/form';
import type { PlaceLists } from '../../model/placeModes';

const facts = wordsOf('floor room hall toilet towards');
type Fact = (typeof facts)[number] | 'totalFloor' | 'buildYear';

/** "52.90" is 52.9. */
const isSame = (value: unknown, other: Typed) => !!other && (value === other || Number(value) === Number(other));

/** The value without what the dictionary has filled in. If the user has changed it since, it stays. */
const own = (value: Typed | undefined, filled?: Filled) => (filled && isSame(value, filled.told) ? (filled.before ?? null) : value);

/** Fills in what the dictionary knows about the rooms on the form, and takes it back when the form changes to other rooms. */
export function useRoomFacts(lists: Readonly<ShallowRef<PlaceLists>>) {
  const { form, fieldMap } = useEntry();
  const names = facts.filter((name) => fieldMap[name]?.enabled);
  const takesTotalFloor = !form.houseId && form.houseType !== '别墅' && !!fieldMap.totalFloor?.enabled;
  const filled: Partial<Record<Fact, Filled>> = {};

  const factsOf = ({ cellNo }: RoomRow): Cell => lists.value.cells?.find((cell) => cell.cellNo === cellNo) ?? {};
  const highestFloor = () => Math.max(0, ...(lists.value.cells ?? []).map(({ floor }) => Number(floor) || 0));

  function takeBack(name: Fact) {
    form[name] = own(form[name], filled[name]);
    filled[name] = undefined;
  }

  /** A new listing gets nothing back: what the user had entered was about another room. */
  const filling = (told: Typed, before?: Typed): Filled => ({ told, before: hasSource(form) ? before : null });

  function fill(name: Fact, told?: Typed) {
    takeBack(name);
    if (!told) return;
    filled[name] = filling(told, form[name]);
    form[name] = told;
  }

  const takeBackArea = (row: RoomRow) => Object.assign(row, { area: own(row.area, row.filledArea), filledArea: undefined });

  function fillArea(row: RoomRow, told?: Typed) {
    if (told) Object.assign(row, { area: told, filledArea: filling(told, row.area) });
  }

  /** The facts of a stored or copied listing are about its own room, even if some are missing. */
  const hasOwnFacts = () => hasSource(form) && names.some((name) => !isEmpty(form[name]));

  function addFacts() {
    const known = factsOf(form.cellModel[0]!);
    for (const name of names) if (isEmpty(form[name])) fill(name, known[name]);
  }

  /** Rooms that were entered together have only one area, in the first row. */
  function addArea(row: RoomRow, { area }: Cell) {
    if (row.area === null || (isEmpty(form.area) && isEmpty(row.area))) fillArea(row, area);
  }

  /** The listing is as large as its rooms together, unless the user has entered another size. */
  function addUp(formerTotal: number | null) {
    if (isEmpty(form.area) || isSame(form.area, formerTotal)) form.area = totalArea(form.cellModel);
  }

  /** After the sheet with several rooms has replaced those on the form. */
  function changeRooms(former: RoomRow[]) {
    if (form.cellModel[0]!.cellNo !== former[0]!.cellNo) {
      names.forEach(takeBack);
      if (!hasOwnFacts()) addFacts();
    }
    addUp(totalArea(former));
  }

  function leaveRooms() {
    names.forEach(takeBack);
    const formerTotal = totalArea(form.cellModel);
    form.cellModel.forEach(takeBackArea);
    addUp(formerTotal);
  }

  function enterRooms() {
    if (hasOwnFacts()) return;
    addFacts();
    const formerTotal = totalArea(form.cellModel);
    for (const row of form.cellModel) addArea(row, factsOf(row));
    addUp(formerTotal);
  }

  /** Before the building changes. */
  function leaveBuilding() {
    leaveRooms();
    takeBack('totalFloor');
  }

  /**
   * After the dictionary has answered for the new building. If the building itself was picked, its total floors are fixed. The
   * dictionary may lack the highest rooms, so the user can correct them after picking the estate again.
   */
  function enterBuilding(isPicked: boolean) {
    enterRooms();
    const totalFloor = highestFloor();
    if (!takesTotalFloor || !totalFloor || !(isPicked || isEmpty(form.totalFloor))) return;
    fill('totalFloor', totalFloor);
    form.totalFloorDisabled = isPicked;
  }

  /** Puts a room of the dictionary, or a typed one, into a row of the sheet. */
  function fillRow(row: RoomRow, room: Cell) {
    row.cellNo = room.cellNo ?? '';
    addArea(takeBackArea(row), room);
  }

  /** The only room of the listing was picked: what the dictionary knows about it counts more than what the user has entered. */
  function takeRoom(room: Cell) {
    leaveRooms();
    const row = form.cellModel[0]!;
    row.cellNo = room.cellNo ?? '';
    form.cell = room.cellNo || null;
    for (const name of names) fill(name, room[name]);
    fillArea(row, room.area);
    if (room.area) form.area = room.area;
  }

  return { leaveBuilding, enterBuilding, changeRooms, fillRow, takeRoom, fill };
}
