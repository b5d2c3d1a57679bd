import { pick } from '@/app/page';
import { placeApi } from '@/services/estate/api';
import { isLocked, type Cell, type Section } from '@/services/estate/records';
import { optional } from '@/utils/replies';
import { wordsOf } from '@/utils/words';
import { useEntry } from '../../model/entry';
import { newRoom, type RoomRow } from '../../model/form';
import type { Mode } from '../../model/placeModes';
import { useDictionary } from './dictionary';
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
  const { modes, refresh, current } = useDictionary();
  const takesFromDictionary = (name: string) => !form.houseId && !!fieldMap[name]?.enabled;

  function clearRoom() {
    Object.assign(form, { cell: null, cellModel: [newRoom()], area: null });
  }

  function clearUnit() {
    Object.assign(form, { unitNo: null, unitName: '' });
    clearRoom();
  }

  async function takeBuildYear({ sectionId }: Section) {
    if (!takesFromDictionary('buildYear')) return;
    const reply = sectionId ? await optional(placeApi.getBuildYear(sectionId)) : { data: undefined };
    if (reply && blockData.section?.sectionId === sectionId) form.buildYear = reply.data?.buildYear ?? null;
  }

  function takeSection(section: Section) {
    if (!isLocked(section)) fillWords(form, fieldMap);
    else if (section.sectionId !== blockData.section?.sectionId) {
      Object.assign(form, { blockNo: null, blockName: '' });
      clearUnit();
    }
    blockData.section = section;
    Object.assign(form, { section: section.sectionName, totalFloorDisabled: false });
    void refresh();
    void takeBuildYear(section);
    validateRepeat();
  }

  async function takeTotalFloor() {
    form.totalFloorDisabled = false;
    const { cells = [] } = (await refresh()) ?? {};
    const totalFloor = Math.max(0, ...cells.map(({ floor }) => Number(floor) || 0));
    if (totalFloor && form.houseType !== '别墅' && takesFromDictionary('totalFloor'))
      Object.assign(form, { totalFloor, totalFloorDisabled: true });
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
    if (isLocked(blockData.section) && blockNo !== form.blockNo) clearUnit();
    Object.assign(form, { blockNo, blockName: blocks?.find((one) => one.blockNo === blockNo)?.blockName || form.blockName });
    validateRepeat();
    await takeTotalFloor();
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
    if (isLocked(blockData.section) && unitNo !== form.unitNo) clearRoom();
    Object.assign(form, { unitNo, unitName: units.find((one) => one.unitNo === unitNo)?.unitName || form.unitName });
    validateRepeat();
    await takeTotalFloor();
  }

  /** Puts a room of the dictionary, or a typed one, into a row, and resolves with it. */
  async function pickInto(row: RoomRow): Promise<Cell | undefined> {
    const lists = await current();
    const cells = lists?.cells ?? [];
    const cellNo =
      lists &&
      (await pickNumber(
        cells.map((one) => [one.cellNo]),
        modes.value.cell,
        '请输入房号',
      ));
    if (cellNo === undefined) return undefined;
    const room = cells.find((one) => one.cellNo === cellNo) ?? {};
    Object.assign(row, { cellNo: cellNo ?? '', area: room.area || row.area });
    return room;
  }

  async function pickCell() {
    const first = form.cellModel[0]!;
    const room = await pickInto(first);
    if (!room) return;
    form.cell = first.cellNo || null;
    for (const name of wordsOf('floor area room hall toilet towards')) if (fieldMap[name]?.enabled && room[name]) form[name] = room[name];
    validateRepeat();
  }

  return { modes, takeSection, pickBlock, pickUnit, pickCell, pickInto };
}
