const chinese = /[\u4e00-\u9fd5]/g;

/** What is wrong with a follow-up's text: companies want a minimum of Chinese characters. */
export function followTextError(text: string, minWord: unknown) {
  if (!text.trim()) return '请填写跟进内容';
  const count = text.match(chinese)?.length ?? 0;
  return count < Number(minWord) ? `跟进内容需大于${minWord}个汉字` : undefined;
}
