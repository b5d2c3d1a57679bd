/** The outside apps that the app may open, by the scheme of their links. */
export const appSchemes = ['weixin', 'snssdk1128', 'xhsdiscover', 'baidumap', 'qqmap', 'androidamap', 'iosamap', 'itms-apps'] as const;

export type AppScheme = (typeof appSchemes)[number];
