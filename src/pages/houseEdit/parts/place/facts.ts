import type { ShallowRef } from 'vue';
import type { Cell } from '@/services/estate/records';
import { isEmpty } from '@/utils/emptiness';
import { wordsOf } from '@/utils/words';
import { useEntry } from '../../model/entry';
import { isNew, totalArea, type RoomRow, type Typed } from '../../model/form';
import type { PlaceLists } from '../../model/placeModes';

const roomFacts = wordsOf('floor room hall toilet towards');
type Fact = (typeof roomFacts)[number] | 'totalFloor' | 'buildYear';

/** "52.90" is 52.9. */
const isSame = (value: unknown, other?: Typed) => !!other && (value === other || Number(value) === Number(other));

/** Fills in what the dictionary knows about the rooms on the form, and takes it back when the form changes to other rooms. */
export function useRoomFacts(lists: Readonly<ShallowRef<PlaceLists>>) {
  const { form, fieldMap } = useEntry();
  const names = roomFacts.filter((name) => fieldMap[name]?.enabled);
  const takesTotalFloor = !form.houseId && form.houseType !== '别墅' && !!fieldMap.totalFloor?.enabled;
  /** What the dictionary has filled in on this form. */
  const told: Partial<Record<Fact, Typed>> = {};

  const factsOf = ({ cellNo }: RoomRow): Cell => lists.value.cells?.find((cell) => cell.cellNo === cellNo) ?? {};
  const highestFloor = () => Math.max(0, ...(lists.value.cells ?? []).map(({ floor }) => Number(floor) || 0));

  /**
   * The dictionary replaces what the user has entered for a new listing. A stored or copied listing may know better: it gets only
   * what it lacks.
   */
  const mayReplace = (value: unknown) => isNew(form) || isEmpty(value);

  function tell(name: Fact, value?: Typed) {
    if (value) form[name] = told[name] = value;
  }

  /** If the user has changed the value since, it stays. */
  function takeBack(name: Fact) {
    if (isSame(form[name], told[name])) form[name] = null;
    told[name] = null;
  }

  function addFacts() {
    const known = factsOf(form.cellModel[0]!);
    for (const name of names) if (isEmpty(form[name])) tell(name, known[name]);
  }

  function tellArea(row: RoomRow, area?: Typed) {
    if (area) row.area = row.toldArea = area;
  }

  function takeBackArea(row: RoomRow) {
    if (isSame(row.area, row.toldArea)) row.area = null;
    row.toldArea = null;
  }

  /** Rooms that were entered together have only one area, in the first row. */
  const lacksArea = ({ area }: RoomRow) => area === null || (isEmpty(form.area) && isEmpty(area));

  /** The listing is as large as its rooms together, unless the user has entered another size. */
  function addUp(formerTotal: number | null) {
    if (isEmpty(form.area) || isSame(form.area, formerTotal)) form.area = totalArea(form.cellModel);
  }

  /** After the sheet with several rooms has replaced those on the form. */
  function changeRooms(former: RoomRow[]) {
    if (form.cellModel[0]!.cellNo !== former[0]!.cellNo) {
      names.forEach(takeBack);
      addFacts();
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
    addFacts();
    const formerTotal = totalArea(form.cellModel);
    for (const row of form.cellModel.filter(lacksArea)) tellArea(row, factsOf(row).area);
    addUp(formerTotal);
  }

  /** Before the building changes. */
  function leaveBuilding() {
    leaveRooms();
    takeBack('totalFloor');
  }

  /**
   * After the dictionary has answered for the new building. If the building itself was picked for a new listing, its total floors
   * are fixed. The dictionary may lack the highest rooms, so the user can correct them after picking the estate again.
   */
  function enterBuilding(isPicked: boolean) {
    enterRooms();
    const isFixed = isPicked && isNew(form);
    const totalFloor = highestFloor();
    if (!takesTotalFloor || !totalFloor || !(isFixed || isEmpty(form.totalFloor))) return;
    tell('totalFloor', totalFloor);
    form.totalFloorDisabled = isFixed;
  }

  /** Puts a room of the dictionary, or a typed one, into a row of the sheet. */
  function fillRow(row: RoomRow, { cellNo = '', area }: Cell) {
    row.cellNo = cellNo;
    takeBackArea(row);
    if (isNew(form) || lacksArea(row)) tellArea(row, area);
  }

  /** The only room of the listing was picked. */
  function takeRoom(room: Cell) {
    leaveRooms();
    const row = form.cellModel[0]!;
    row.cellNo = room.cellNo ?? '';
    form.cell = room.cellNo || null;
    for (const name of names) if (mayReplace(form[name])) tell(name, room[name]);
    if (!room.area || !mayReplace(form.area)) return;
    tellArea(row, room.area);
    form.area = room.area;
  }

  /** After an estate was picked. */
  function takeBuildYear(year: number | null) {
    takeBack('buildYear');
    if (mayReplace(form.buildYear)) form.buildYear = told.buildYear = year;
  }

  return { leaveBuilding, enterBuilding, changeRooms, fillRow, takeRoom, takeBuildYear };
}
