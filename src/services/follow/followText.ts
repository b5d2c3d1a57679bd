const chinese = /[\u4e00-\u9fd5]/g;

/** The error in a follow-up's text, if any: companies require a minimum number of Chinese characters. */
export function followTextError(text: string, minWord: unknown) {
  if (!text.trim()) return '请填写跟进内容';
  const count = text.match(chinese)?.length ?? 0;
  return count < Number(minWord) ? `跟进内容需大于${minWord}个汉字` : undefined;
}
