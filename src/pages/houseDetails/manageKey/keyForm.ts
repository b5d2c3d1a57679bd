import { reactive } from 'vue';
import { $toast } from '@/app/toast';
import { useLoad } from '@/composables/load';
import { houseApi } from '@/services/house/api';
import type { House } from '@/services/house/record';

type Fields = Record<string, string | number | undefined>;

/**
 * The form of the editors for a listing's key and for how it is viewed. A colleague may change these fields while it is open. So
 * before a save, `isOutdated` loads the listing again. If fields that the user has not touched have new values, it shows them and
 * stops the save.
 */
export function useKeyForm<Form extends Fields>(houseId: string, read: (house: House) => Form | Promise<Form>) {
  const form = reactive<Fields>({}) as Form;
  let stored = {} as Form;
  let isReplaced = false;

  async function loadForm() {
    const reply = await houseApi.getHouseDetail({ houseId });
    return { ...reply, found: reply.ok && reply.house ? await read(reply.house) : undefined };
  }

  const load = useLoad(loadForm, {
    then({ found }) {
      if (!found) throw new Error('The reply has no listing');
      const names: (keyof Form)[] = Object.keys(found);
      const replaced = names.filter((name) => form[name] === stored[name] && form[name] !== found[name]);
      for (const name of replaced) form[name] = found[name];
      isReplaced = replaced.length > 0;
      stored = found;
    },
    failed: '房源加载失败，请检查网络',
  });

  async function isOutdated() {
    isReplaced = false;
    await load.reload();
    if (!load.failed && isReplaced) $toast('房源刚被修改过，请核对后再保存');
    return !!load.failed || isReplaced;
  }

  return { form, load, isOutdated };
}
