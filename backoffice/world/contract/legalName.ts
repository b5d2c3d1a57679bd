const givenNames = { 先生: ['建明', '志强', '海涛', '文斌', '国栋'], 女士: ['丽华', '晓燕', '雅琴', '慧敏', '婉清'] };

/** Brokers write "王先生", but a contract needs the name on the identity card. */
export const legalName = (name: string) =>
  name.replace(/先生$|女士$/, (title) => {
    const names = givenNames[title as keyof typeof givenNames];
    return names[name.charCodeAt(0) % names.length]!;
  });
