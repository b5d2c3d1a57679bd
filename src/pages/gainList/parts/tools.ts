/*
 * Supplies the tiles of two toolboxes. `gainTools` is one fixed list, while `newMediaTools` works
 * out its list on each call from the current user, the global settings and the edition. A tile's
 * `target` is either a page path or a function that runs instead; `withPortal` and `tutorial` make
 * such functions and report with a toast when they cannot go on.
 */
import { globalData } from '@/app/globalData';
import { $toast } from '@/app/overlay';
import { open } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { openInBrowser } from '@/platform/launch';
import { toolboxHiddenFrom, tutorials } from '@/services/gain/settings';
import type { Tile } from '@/services/workbench/menu';
import { edition } from '@/utils/edition';
import packageCheck from '@/utils/packageCheck';

export type Tool = Pick<Tile, 'label' | 'icon' | 'color' | 'target'> & { leavesApp?: boolean };

const blue = 'var(--accent)';
const red = 'var(--danger)';
const orange = 'var(--warning)';
const green = 'var(--success-text)';
const violet = 'var(--encrypted)';

/**
 * Reads the global state when the returned function runs, not when it is made. `gainTools` calls
 * this while the module loads, so a value read at that point would stay fixed from then on.
 */
export const withPortal = (run: () => unknown) => () => {
  const { portal, isUserLoaded } = useGlobal();
  if (portal.portalOpen) return run();
  // Before the user is loaded, a portal that looks closed may only be unknown yet, so the user is
  // asked to try again instead of being told that it is not open.
  return isUserLoaded ? $toast('未开通获客官网', { icon: 'warning' }) : $toast('正在载入，请稍后重试');
};

/**
 * Spread into a tile, this sets `target` and `leavesApp` together, so a tile with an outside link
 * cannot miss the mark that `newMediaTools` filters by. A falsy result of `openInBrowser` leads to
 * the toast.
 */
const tutorial = (link: string) => ({ leavesApp: true, target: async () => (await openInBrowser(link)) || $toast('无法打开链接') });

const mediaTools: Tool[] = [
  { label: '爆款视频', icon: 'iconhot-video', color: red, target: '/pages/awemeHotList/awemeHotList' },
  { label: '文案提取', icon: 'iconextract-text', color: blue, target: '/pages/awemeHotList/extractVideoText/extractVideoText' },
  { label: '文案优化', icon: 'iconsparkles', color: violet, target: '/pages/newMediaTools/copywritingOptimization' },
  { label: '违禁词检测', icon: 'iconword-check', color: green, target: '/pages/newMediaTools/wordDetection' },
  { label: '直播素材', icon: 'iconlive', color: orange, target: '/pages/newMediaTools/livingMaterials' },
  { label: '取好昵称', icon: 'iconuser', color: green, ...tutorial(tutorials.nickname) },
  { label: '写好简介', icon: 'iconstaff', color: blue, ...tutorial(tutorials.profile) },
  { label: '头图背景', icon: 'iconpicture', color: violet, target: '/pages/newMediaTools/HeadImgBg' },
  { label: '视频背景', icon: 'iconfilm', color: blue, target: '/pages/newMediaTools/videoBg' },
  { label: '入门学习', icon: 'iconschool', color: orange, ...tutorial(tutorials.basics) },
];

/** Some users must not see these tools. A white-label edition has no links to outside pages. */
export function newMediaTools() {
  const { user, auth } = useGlobal();
  // `includes` compares strictly, hence the conversion of the id to text. With `versionHigher`,
  // only the exact value '否' keeps the tools visible; a missing `aiClose` hides them too.
  const isHidden = toolboxHiddenFrom.includes(String(user.userId)) || (globalData.versionHigher && auth.aiClose !== '否');
  // With `$isExt`, the three tutorial tiles drop out and seven of the ten remain.
  return isHidden ? [] : mediaTools.filter(({ leavesApp }) => !(leavesApp && edition.$isExt));
}

export const gainTools: Tool[] = [
  { label: '获客海报', icon: 'iconpicture', color: orange, target: '/pages/loginPoster/index' },
  { label: '房源海报', icon: 'iconhome', color: blue, target: () => open('/pages/housePoster/posterList/index', { transafer: 1 }) },
  { label: '九宫格', icon: 'iconapps', color: green, target: () => open('/pages/houseList/forwardingHouseList', { type: 2 }) },
  { label: '房单分享', icon: 'icontodo', color: violet, target: '/pages/houseBatchShare/batchList/index' },
  { label: '获客资讯', icon: 'iconarticle', color: blue, target: '/pages/gainInformation/infoList/index' },
  { label: '业主放盘', icon: 'iconreport', color: red, target: '/pages/gainList/ownerWantList/ownerWantList' },
  { label: '获客榜单', icon: 'iconranking', color: orange, target: withPortal(() => open('/pages/rankHouse/rankList/index')) },
  { label: '发资料包', icon: 'iconpackage', color: green, target: packageCheck },
];
