import { computed, reactive, ref, shallowRef } from 'vue';
import { open } from '@/app/stack';
import { useLoad } from '@/composables/load';
import { writeClipboard } from '@/platform/clipboard';
import { fix } from '@/utils/fix';
import type { ApiReply } from '@/utils/request';
import type { Subject } from './records';
import { textCallsOf, type TextTemplate } from './textApi';

/** The text that is put on the clipboard, so that the user can paste it beside a picture or a link. */
export interface ShareText extends TextTemplate {
  copy?: boolean;
  /** The short link goes after the text. */
  corpShortLink?: boolean;
}

export const joinLines = (...lines: (string | undefined)[]) => lines.filter(Boolean).join('\r\n');

/** The text of a page that shares; `bind` is for `b-template-text`. */
export function useShareText(content = '') {
  const temp = shallowRef<ShareText>({ content, copy: true });
  const shortLink = ref('');

  /** Copies the text. If WeChat opens next, it is copied in a way that keeps it on the clipboard. */
  function copy(leavesApp = true) {
    const { copy: isWanted, content, corpShortLink } = temp.value;
    const data = joinLines(content, corpShortLink ? shortLink.value : '');
    if (!isWanted || !data) return;
    if (leavesApp) fix.setClipboardData({ data });
    else void writeClipboard(data);
  }

  const bind = computed(() => ({ temp: temp.value, shortLink: shortLink.value, onSwitch: (text: ShareText) => (temp.value = text) }));
  return reactive({ temp, shortLink, copy, bind });
}

/** The text of a listing or project, from its templates. With `linksTemplates`, the short link is put before a chosen template. */
export function useHouseText({ houseId, bizType }: Subject, { tempType = '', linksTemplates = true } = {}) {
  const text = useShareText();
  useLoad(() => textCallsOf(bizType).shortLink({ houseId }), {
    quiet: true,
    then: ({ data }) => (text.shortLink = data ? `点击查看→${data}` : ''),
  });

  function onSelect(template: TextTemplate) {
    const { copy, corpShortLink } = text.temp;
    text.temp = { ...template, copy, corpShortLink, content: joinLines(linksTemplates ? text.shortLink : '', template.content) };
  }
  const onChoose = () =>
    open('/pages/houseTimeline/timelineTemp/index', { id: text.temp.id, houseId, bizType, tempType }, { on: { onSelect } });

  return { text, editor: computed(() => ({ ...text.bind, houseId, bizType, tempType, onChoose })) };
}

/** The text of a batch or an article. Call `start` when the page knows which one. */
export function usePickedText(shortLinkOf: () => Promise<ApiReply<{ shortLink?: string }>>) {
  const text = useShareText();
  const link = useLoad(shortLinkOf, {
    manual: true,
    failed: '分享短链获取失败',
    then: ({ data }) => (text.shortLink = data?.shortLink ?? ''),
  });

  function start(title = '') {
    text.temp = { content: `｜♥️♥️♥️｜为你精选｜${title}`, copy: true };
    void link.reload();
  }
  return { text, start };
}
