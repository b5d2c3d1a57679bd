import type { DouyinShareParams } from '@/services/share/api';

const texts: Record<number, string> = {
  0: '抖音小程序未上线',
  1: '已自动挂载专属小程序',
  2: '抖音小程序审核中',
  3: '已自动挂载专属小程序',
  4: '抖音小程序审核拒绝',
};

/** Whether posts contain the company's mini program, which depends on its review in Douyin. */
export const mountState = ({ douyinStatus }: DouyinShareParams) => ({
  isMounted: douyinStatus === 1 || douyinStatus === 3,
  text: texts[douyinStatus] ?? '',
});
