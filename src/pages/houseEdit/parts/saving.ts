/*
 * Saves the listing on screen and decides what follows. The page's origin, `from`, and the entry's
 * settings determine the button text, whether the user is asked about approval, and where a
 * successful save leads. `save` first settles the edit type, then lets `act` send the body, with
 * `isSound` as its condition and `moveOn` as its next step.
 */
import { computed } from 'vue';
import { choose, $toast } from '@/app/overlay';
import { usePage } from '@/app/page';
import { replace } from '@/app/stack';
import { useAct } from '@/composables/act';
import { useGlobal } from '@/modules/global';
import { entryApi, type ListingSave, type SavedListing } from '@/services/house/entry';
import { once } from '@/utils/once';
import type { Entry } from '../model/entry';
import { bodyOf } from '../model/filling';
import type { ListingForm } from '../model/form';

interface FormOnScreen {
  /** Shows the user what is wrong, if anything; resolves with whether all is right. */
  isSound(): Promise<boolean>;
  values(): Partial<ListingForm>;
}

/** The save button of the listing form: its text, whether the listing needs approval, and which page comes next. */
export function useSaving(entry: Entry, { isSound, values }: FormOnScreen) {
  const page = usePage<'/pages/houseEdit/index', 'from'>();
  const { from = '' } = page.query;
  const { act, acting } = useAct(page);
  const global = useGlobal();

  // Draft saving and the two origins are tested first, so the button says 保存 there even if
  // approval is required.
  const buttonText = computed(() => {
    const { showTmpSave, addHouseNeedAudit } = entry.config;
    if (showTmpSave || ['编辑房源', '高效录房'].includes(from)) return '保存';
    const isReviewed = global.auditAuth[entry.form.bizType === 'sell' ? 'houseSellTurnOpenType' : 'houseRentTurnOpenType'];
    return addHouseNeedAudit || isReviewed ? '提交审批' : '保存';
  });

  async function askEditType(): Promise<ListingSave['editType'] | undefined> {
    const { showTmpSave, addHouseNeedAudit } = entry.config;
    // Without a question the edit type follows the button text, so both must rest on the same
    // settings.
    if (!showTmpSave && !(from === '高效录房' && addHouseNeedAudit)) return buttonText.value === '保存' ? '保存' : '提交审核';
    const position = await choose([{ text: '提交审批', danger: true }, '暂存'], '是否提交审批？');
    // Closing the sheet is not the same as 暂存: `save` then stops before anything is checked or
    // sent.
    if (position === undefined) return undefined;
    return position === 0 ? '提交审核' : '保存';
  }

  // The reply may lack a `houseId`; an edited listing then uses its own. For a new one the
  // fallback is 0 or NaN, so the toast reports the failed jump and the page goes back.
  function moveOn({ msg, title, houseId = Number(entry.form.houseId) }: SavedListing) {
    const done = msg || title || '保存成功';
    $toast(houseId ? done : `${done}，跳转失败`);
    const isNew = !entry.form.houseId;
    const goesOn = ['高效录房', '待办事项'].includes(from);
    // An edit from one of these two origins sends no answer, and goes on to the details instead of
    // back.
    if (isNew || !goesOn) page.answer('save');
    if (houseId && (isNew || goesOn)) page.giveWay(() => replace('/pages/houseDetails/index', { houseId, gatherId: entry.form.gatherId }));
    else page.back();
  }

  async function save() {
    const editType = await askEditType();
    if (!editType) return;
    const isNew = !entry.form.houseId;
    await act(() => (isNew ? entryApi.addHouse : entryApi.editHouse)(bodyOf(entry, values(), editType)), {
      unless: async () => !(await isSound()),
      failed: isNew ? '新增失败' : '保存失败',
      then: moveOn,
    });
  }

  return { buttonText, save: once(save), saving: acting };
}
