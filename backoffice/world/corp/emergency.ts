import { configOf, isOn } from './configs';
import type { House } from '../house/houses';

/** In an emergency a company hides its listings from everybody: all of them, or those of one grade. */
export function isHidden({ corpId, level }: House) {
  const grade = configOf(corpId, 'SOS隐藏等级');
  return isOn(corpId, '启用SOS') && (!grade || level === grade);
}
