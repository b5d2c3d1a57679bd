import { pick } from '@/app/page';
import { placeApi } from '@/services/estate/api';
import { isLocked, type Cell, type Section } from '@/services/estate/records';
import { optional } from '@/utils/replies';
import { useEntry } from '../../model/entry';
import { isNew, newRoom, type RoomRow } from '../../model/form';
import type { Mode } from '../../model/placeModes';
import { useDictionary } from './dictionary';
import { useRoomFacts } from './facts';
import { fillWords } from './words';

/** Resolves with the chosen number, with null if the user cleared it, and with nothing if they closed the picker. */
async function pickNumber(entries: [number: string | undefined, word?: string][], mode: Mode, placeholder: string) {
  const list = entries.map(([value = '', word = '']) => ({ label: value + word, value }));
  return (await pick('/pages/houseEdit/bucSelect/index', {}, 'save', { initData: { list, manual: mode !== 'picked', placeholder } }))
    ?.value;
}

/** What changes after each pick of an estate, building, unit or room. */
export function usePlacePicks() {
  const { form, fieldMap, blockData, validateRepeat } = useEntry();
  const { lists, modes, refresh, current } = useDictionary();
  const { leaveBuilding, enterBuilding, changeRooms, fillRow, takeRoom, takeBuildYear } = useRoomFacts(lists);

  /** The rooms of a stored or copied listing keep their sizes, since only their numbers are corrected. */
  function clearRoom() {
    if (!form.cell) return;
    form.cell = null;
    if (isNew(form)) Object.assign(form, { cellModel: [newRoom()], area: null });
    else for (const row of form.cellModel) row.cellNo = '';
  }

  function clearUnit() {
    Object.assign(form, { unitNo: null, unitName: '' });
    clearRoom();
  }

  async function loadBuildYear({ sectionId }: Section) {
    if (form.houseId || !fieldMap.buildYear?.enabled) return;
    const reply = sectionId ? await optional(placeApi.getBuildYear(sectionId)) : { data: undefined };
    if (reply && blockData.section?.sectionId === sectionId) takeBuildYear(reply.data?.buildYear ?? null);
  }

  async function enter(isPicked: boolean) {
    form.totalFloorDisabled = false;
    if (await refresh()) enterBuilding(isPicked);
  }

  function takeSection(section: Section) {
    if (section.sectionId !== blockData.section?.sectionId || section.sectionName !== form.section) leaveBuilding();
    if (!isLocked(section)) fillWords(form, fieldMap);
    else if (section.sectionId !== blockData.section?.sectionId) {
      Object.assign(form, { blockNo: null, blockName: '' });
      clearUnit();
    }
    blockData.section = section;
    form.section = section.sectionName ?? null;
    void enter(false);
    void loadBuildYear(section);
    validateRepeat();
  }

  async function pickBlock() {
    const { blocks } = (await current()) ?? {};
    const blockNo =
      blocks &&
      (await pickNumber(
        blocks.map((one) => [one.blockNo, one.blockName]),
        modes.value.block,
        '请输入栋座',
      ));
    if (blockNo === undefined) return;
    if (blockNo !== form.blockNo) {
      leaveBuilding();
      if (isLocked(blockData.section)) clearUnit();
    }
    Object.assign(form, { blockNo, blockName: blocks?.find((one) => one.blockNo === blockNo)?.blockName || form.blockName });
    validateRepeat();
    await enter(true);
  }

  async function pickUnit() {
    const lists = await current();
    const units = lists?.units ?? [];
    const unitNo =
      lists &&
      (await pickNumber(
        units.map((one) => [one.unitNo, one.unitName]),
        modes.value.unit,
        '请输入单元',
      ));
    if (unitNo === undefined) return;
    if (unitNo !== form.unitNo) {
      leaveBuilding();
      if (isLocked(blockData.section)) clearRoom();
    }
    Object.assign(form, { unitNo, unitName: units.find((one) => one.unitNo === unitNo)?.unitName || form.unitName });
    validateRepeat();
    await enter(true);
  }

  /** Resolves with a room of the dictionary, or with the number alone if it was typed. */
  async function pickRoom(): Promise<Cell | undefined> {
    const found = await current();
    const cells = found?.cells ?? [];
    const cellNo =
      found &&
      (await pickNumber(
        cells.map((one) => [one.cellNo]),
        modes.value.cell,
        '请输入房号',
      ));
    if (cellNo === undefined) return undefined;
    return cells.find((one) => one.cellNo === cellNo) ?? { cellNo: cellNo ?? '' };
  }

  async function pickInto(row: RoomRow) {
    const room = await pickRoom();
    if (room) fillRow(row, room);
  }

  async function pickCell() {
    const room = await pickRoom();
    if (!room) return;
    takeRoom(room);
    validateRepeat();
  }

  return { modes, takeSection, pickBlock, pickUnit, pickCell, pickInto, changeRooms };
}
