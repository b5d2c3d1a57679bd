import type { ShallowRef } from 'vue';
import type { Cell } from '@/services/estate/records';
import { isEmpty } from '@/utils/emptiness';
import { wordsOf } from '@/utils/words';
import { useEntry } from '../../model/entry';
import { totalArea, type RoomRow, type Typed } from '../../model/form';
import type { PlaceLists } from '../../model/placeModes';

/** Whether a value is still what the dictionary has ("52.90" is 52.9). If the user has changed it, it stays. */
const isTold = (value: unknown, told: unknown) => !!told && (value === told || Number(value) === Number(told));

/** Fills in what the dictionary knows about the rooms on the form, and removes it when the form changes to other rooms. */
export function useRoomFacts(lists: Readonly<ShallowRef<PlaceLists>>) {
  const { form, fieldMap } = useEntry();
  const names = wordsOf('floor room hall toilet towards').filter((name) => fieldMap[name]?.enabled);
  const takesTotalFloor = !form.houseId && form.houseType !== '别墅' && !!fieldMap.totalFloor?.enabled;

  const factsOf = ({ cellNo }: RoomRow): Cell => lists.value.cells?.find((cell) => cell.cellNo === cellNo) ?? {};
  const highestFloor = () => Math.max(0, ...(lists.value.cells ?? []).map(({ floor }) => Number(floor) || 0));
  const ownArea = (row: RoomRow) => (isTold(row.area, factsOf(row).area) ? null : row.area);

  function removeFacts(facts: Cell) {
    for (const name of names) if (isTold(form[name], facts[name])) form[name] = null;
  }

  function addFacts(facts: Cell) {
    for (const name of names) if (isEmpty(form[name]) && facts[name]) form[name] = facts[name];
  }

  /** The listing is as large as its rooms together, unless the user has entered another size. */
  function addUp(formerTotal: number | null) {
    if (isEmpty(form.area) || isTold(form.area, formerTotal)) form.area = totalArea(form.cellModel);
  }

  function changeAreas(areaOf: (row: RoomRow) => Typed | undefined) {
    const formerTotal = totalArea(form.cellModel);
    for (const row of form.cellModel) row.area = areaOf(row);
    addUp(formerTotal);
  }

  /** After the sheet with several rooms has replaced those on the form. */
  function changeRooms(former: RoomRow[]) {
    const [first] = form.cellModel;
    if (first!.cellNo !== former[0]!.cellNo) {
      removeFacts(factsOf(former[0]!));
      addFacts(factsOf(first!));
    }
    addUp(totalArea(former));
  }

  function leaveRooms() {
    removeFacts(factsOf(form.cellModel[0]!));
    changeAreas(ownArea);
  }

  function enterRooms() {
    addFacts(factsOf(form.cellModel[0]!));
    // Rooms that were entered together have only one area, in the first row.
    const isUnknown = isEmpty(form.area);
    changeAreas((row) => (row.area === null || (isUnknown && isEmpty(row.area)) ? (factsOf(row).area ?? row.area) : row.area));
  }

  /** Before the building changes. */
  function leaveBuilding() {
    leaveRooms();
    if (takesTotalFloor && isTold(form.totalFloor, highestFloor())) form.totalFloor = null;
  }

  /**
   * After the dictionary has answered for the new building. If the building itself was picked, its total floors are fixed. The
   * dictionary may lack the highest rooms, so the user can correct them after picking the estate again.
   */
  function enterBuilding(isPicked: boolean) {
    enterRooms();
    const totalFloor = highestFloor();
    if (takesTotalFloor && totalFloor && (isPicked || isEmpty(form.totalFloor)))
      Object.assign(form, { totalFloor, totalFloorDisabled: isPicked });
  }

  /** Puts a room of the dictionary, or a typed one, into a row. */
  const fillRow = (row: RoomRow, room: Cell) => Object.assign(row, { cellNo: room.cellNo ?? '', area: room.area || ownArea(row) });

  /** The only room of the listing was picked: what the dictionary knows about it counts more than what the user has entered. */
  function takeRoom(room: Cell) {
    leaveRooms();
    fillRow(form.cellModel[0]!, room);
    form.cell = room.cellNo || null;
    for (const name of names) if (room[name]) form[name] = room[name];
    if (room.area) form.area = room.area;
  }

  return { leaveBuilding, enterBuilding, changeRooms, fillRow, takeRoom };
}
