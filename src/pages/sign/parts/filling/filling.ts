/*
 * Keeps the state of one contract form from loading to saving. The loaded content is held twice:
 * once as it was stored, and once in the editable form that the inputs change. Both are combined
 * again when the content is written for a save. The reply also supplies the companies with their
 * seals and the ids that the saved record needs.
 */
import { computed, ref, shallowRef } from 'vue';
import { useLoad } from '@/composables/load';
import { signApi } from '@/services/sign/api';
import type { Content, Filled } from '@/services/sign/content';
import { placeholdersOf, readContent, writeContent } from '@/services/sign/fields';
import { placeholderText } from '@/services/sign/slots';
import { parsedRecord } from '@/utils/parsed';
import { sealToBeginWith, tellNoSeals } from './seals';

export type FillingQuery = 'signTemplateId' | 'houseId' | 'custId' | 'signId' | 'preSignId';
export type Filling = ReturnType<typeof useFilling>;

/** The record that is being filled in: a new one, a stored one, or a new one made from a revoked one. */
export function useFilling({ preSignId, signId, signTemplateId, houseId, custId }: Partial<Record<FillingQuery, string>>) {
  // Replaced as a whole by a load and not edited in place, so a shallow ref is enough.
  const stored = shallowRef<Content>({});
  const filled = ref<Filled>(readContent({}));

  function ask() {
    // Goes before signId, and the other ids are not sent with it.
    if (preSignId) return signApi.initCreate({ preSignId });
    return signId ? signApi.initUpdate({ signId }) : signApi.initCreate({ signTemplateId, houseId, custId });
  }

  const load = useLoad(ask, {
    failed: '合同加载失败',
    // The defaults keep a reply without data from failing in the destructuring.
    then({ data: { sign, signOrgs = [] } = {} }) {
      const content = parsedRecord<Content>(sign?.content);
      if (!content.templateContent) throw new Error('The record has no template');
      stored.value = content;
      // Without the clone, the editable form could share nested objects with the stored content,
      // and typing would change both. A template without a seal field stays without one.
      filled.value = readContent({ ...structuredClone(content), orgSeal: content.orgSeal && sealToBeginWith(content.orgSeal, signOrgs) });
      if (content.orgSeal?.alias && !signOrgs.length) void tellNoSeals();
    },
  });

  const opened = computed(() => load.reply?.data ?? {});
  const signOrgs = computed(() => opened.value.signOrgs ?? []);
  const placeholders = computed(() => {
    const { id = '', sub = '' } = stored.value.contractNo ?? {};
    // The contract number comes last so that its own placeholder replaces the general one for the
    // same field.
    return { ...placeholdersOf(stored.value), [id]: placeholderText[sub] };
  });
  const content = () => writeContent(filled.value, stored.value);

  /** What a save sends. The service keeps the template and the links of a stored record. */
  function record() {
    const { sign = {} } = opened.value;
    // For a record made from a revoked one, the ids come from the reply, because the request
    // carried only preSignId.
    const links = preSignId ? sign : { signTemplateId, houseId, custId };
    return {
      signTemplateId: links.signTemplateId,
      houseId: links.houseId,
      custId: links.custId,
      signId: sign.signId || undefined,
      contractName: filled.value.title,
      content: JSON.stringify(content()),
    };
  }

  return { load, opened, signOrgs, filled, placeholders, content, record };
}
