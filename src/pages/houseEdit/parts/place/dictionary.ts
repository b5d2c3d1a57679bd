import { computed, shallowRef } from 'vue';
import { stayHere } from '@/app/stack';
import { $toast } from '@/app/toast';
import { placeApi } from '@/services/estate/api';
import { isLocked, type Section } from '@/services/estate/records';
import { newest } from '@/utils/newest';
import { useEntry } from '../../model/entry';
import type { ListingForm } from '../../model/form';
import { placeModes, type PlaceLists } from '../../model/placeModes';

async function lookUp(section: Section | undefined, { blockNo, unitNo }: ListingForm): Promise<PlaceLists> {
  const sectionId = section?.sectionId;
  if (!sectionId) return {};
  const [blocks, units] = await Promise.all([
    placeApi.listBlock(sectionId),
    blockNo ? placeApi.listUnitsByBlockNo(sectionId, blockNo) : undefined,
  ]);
  if (!blockNo || (units?.length && !unitNo)) return { blocks, units };
  const unit = units?.length || isLocked(section) ? unitNo : undefined;
  return { blocks, units, cells: await placeApi.listCellsByBlockNo(sectionId, blockNo, unit) };
}

/** Loads from the estate dictionary what belongs to the place on the form. */
export function useDictionary() {
  const { form, fieldMap, blockData } = useEntry();
  const lists = shallowRef<PlaceLists>({});
  const calls = newest();
  let running: Promise<PlaceLists | undefined>;

  async function load() {
    const isNewest = calls.start();
    const found = await lookUp(blockData.section, form).catch((error: unknown) => void console.warn('楼盘字典', error));
    if (!isNewest()) return undefined;
    lists.value = found ?? {};
    return found;
  }

  /** Resolves with nothing if it failed, or if a newer load has started. */
  const refresh = () => (running = load());

  /** Waits for the running load, and for a newer one that starts meanwhile. */
  async function settled(): Promise<PlaceLists | undefined> {
    const last = running;
    const found = await last;
    return last === running ? found : settled();
  }

  const taps = newest();

  /** The lists for a picker, if the user is still on the page and has not tapped again. Repeats a failed load. */
  async function current() {
    const isHere = stayHere();
    const isLastTap = taps.start();
    const found = (await settled()) ?? (await refresh());
    if (!isHere() || !isLastTap()) return undefined;
    if (!found) $toast('楼盘字典加载失败');
    return found;
  }

  void refresh();
  const modes = computed(() => placeModes(blockData.section, lists.value, !!fieldMap.unitNo?.enabled));
  return { lists, modes, refresh, current };
}
