const general = { 短视频: 1, 直播: 2, 企业主页: 3, 私信: 4, 订阅文章: 5, 群聊: 6, 独立店铺: 7, 搜索服务: 8, 其他: 0 };

interface Channel {
  /** A lead's `from`. */
  code: number;
  name: string;
  /** The ways by which leads come from an outside platform, each with the lead's `actionType`. */
  ways?: Record<string, number>;
  /** Filters do not show it. */
  unlisted?: boolean;
}

/** The channels from which leads come, in the order of the filter's menu. */
export const channels: Channel[] = [
  { code: 2, name: '微信获客' },
  { code: 1, name: '小程序官网' },
  { code: 3, name: '手机官网' },
  { code: 4, name: '网页链接', unlisted: true },
  { code: 5, name: '电脑官网' },
  { code: 7, name: '抖音小程序' },
  { code: 8, name: '抖音企业号', ways: general },
  { code: 9, name: '微信视频号', ways: { 直播留资: 1, 私信: 2, 小店会话: 3 } },
  { code: 10, name: '巨好房', ways: general },
];

export const channelOf = (from?: number) => channels.find(({ code }) => code === from);

export const wayName = (from: number | undefined, actionType: number | undefined) =>
  Object.entries(channelOf(from)?.ways ?? general).find(([, code]) => code === actionType)?.[0];
