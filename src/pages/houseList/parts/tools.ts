/*
 * Lists the shortcuts offered on the house list, each with its text, picture and action. An action
 * gets the current business type and the tab's own functions: two entries call those functions,
 * and the others open a page. The map alone depends on a permission.
 */
import { open } from '@/app/stack';
import { $toast } from '@/app/toast';
import { useHouseList } from '@/modules/houseList';
import type { BizType } from '@/services/houseList';
import { edition } from '@/utils/edition';

/** What the tab does itself; the other tools open a page. */
interface OwnTools {
  quick(): void;
  school(): void;
}

interface Tool {
  text: string;
  /** Names its picture. */
  type: string;
  /**
   * `run` does not test this, so the limit has to be applied where the list is shown.
   */
  only?: BizType;
  run: (bizType: BizType, own: OwnTools) => void;
}

export const tools: Tool[] = [
  { text: '快速搜索', type: 'quick', run: (_, own) => own.quick() },
  {
    text: '地图找房',
    type: 'map',
    // Reads the permission at each tap, not when the list is built, so a later change of rights
    // counts.
    run() {
      if (useHouseList().mapAuth.findHouseInTheMap) open('/pages/houseMap/index', { isExt: edition.$isExt ? 1 : '' });
      else $toast('暂无权限');
    },
  },
  { text: '学区找房', type: 'school', run: (_, own) => own.school() },
  { text: '跟进日志', type: 'follow', run: (bizType) => open('/pages/followLog/houseFollowLog/houseFollowLog', { bizType }) },
  { text: '房贷计算', type: 'cal', only: 'sell', run: () => open('/pages/calculator/index') },
  { text: '楼盘字典', type: 'section', run: () => open('/pages/sectionList/sectionList') },
  { text: '房源海报', type: 'pic', run: () => open('/pages/housePoster/posterList/index', { transafer: 1 }) },
  { text: '房单分享', type: 'share', run: () => open('/pages/houseBatchShare/batchList/index') },
  { text: '获客榜单', type: 'rank', only: 'sell', run: () => open('/pages/rankHouse/rankList/index') },
  { text: '九宫格', type: 'timeline', run: () => open('/pages/houseList/forwardingHouseList', { type: 2 }) },
];
