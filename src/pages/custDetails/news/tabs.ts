const leadTabs: Record<string, string[] | undefined> = { 10: [], 9: ['私信'] };

/** A lead's log has the tabs that its channel can fill. */
export const tabsOfLead = (from = '') => ['最近', ...(leadTabs[from] ?? ['评论', '私信']), '其他'];

export const tabsOfCust = (bizType?: string, linked?: boolean) => [
  ...['最近', '跟进', ...(bizType === 'buy' ? ['新房报备'] : []), '带看'],
  ...[...(linked ? ['评论', '私信'] : []), '其他'],
];
