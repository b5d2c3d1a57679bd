import { bench } from './bench';
import { isInstalled } from './launch';
import { native } from './native';
import { plugin } from './plugins';

export interface MiniProgram {
  /** WeChat's origin id of the mini program. */
  id: string;
  path: string;
  /** 0 the released version (when left out), 1 the one under test, 2 the one on trial. */
  type?: 0 | 1 | 2;
}

/** Opens a page of a WeChat mini program; false when this phone cannot. */
export async function launchMiniProgram(program: MiniProgram): Promise<boolean> {
  if (!(await isInstalled('weixin'))) return false;
  bench?.record('miniProgram', program);
  if (!native) return true;
  const wechat = plugin('weixin');
  if (!wechat) return false;
  return wechat.launchMiniProgram(program).then(
    () => true,
    () => false,
  );
}
