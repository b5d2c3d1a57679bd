import { bench } from './bench';
import { isInstalled } from './launch';
import { native } from './native';
import { handToWechat, hasWechatKit } from './wechat';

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
  if (!hasWechatKit()) return false;
  const { id, path, type = 0 } = program;
  return handToWechat((kit) => kit.openMiniProgram({ username: id, path, type })).then(
    () => true,
    () => false,
  );
}
