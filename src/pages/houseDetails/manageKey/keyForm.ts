import { reactive } from 'vue';
import { useLoad } from '@/composables/load';
import { houseApi } from '@/services/house/api';
import type { House } from '@/services/house/record';
import type { ApiReply } from '@/utils/request';

type Fields = Record<string, string | number | undefined>;

/**
 * The form of the editors for a listing's key and for how it is viewed. A colleague may change these fields while it is open. So
 * `saveUnlessOutdated` first loads the listing again. If fields that the user has not touched have new values, it shows them and
 * saves nothing.
 */
export function useKeyForm<Form extends Fields>(houseId: string, read: (house: House) => Form | Promise<Form>) {
  const form = reactive<Fields>({}) as Form;
  let stored = {} as Form;

  async function loadForm() {
    const reply = await houseApi.getHouseDetail({ houseId });
    return { ...reply, found: reply.ok && reply.house ? await read(reply.house) : undefined };
  }

  /** Returns whether a field has changed that the user has not touched. */
  function take(found?: Form) {
    if (!found) throw new Error('The reply has no listing');
    const names: (keyof Form)[] = Object.keys(found);
    const replaced = names.filter((name) => form[name] === stored[name] && form[name] !== found[name]);
    for (const name of replaced) form[name] = found[name];
    stored = found;
    return replaced.length > 0;
  }

  const load = useLoad(loadForm, { then: ({ found }) => take(found), failed: '房源加载失败，请检查网络' });

  /** The call of an `act`: the indicator shows from the beginning, and the save goes on if the user leaves the page. */
  async function saveUnlessOutdated<Reply extends ApiReply>(save: () => Promise<Reply>) {
    const { ok, msg, found } = await loadForm();
    if (!ok) return { ok, msg } as Reply;
    if (take(found)) return { ok: false, msg: '房源刚被修改过，请核对后再保存' } as Reply;
    return save();
  }

  return { form, load, saveUnlessOutdated };
}
