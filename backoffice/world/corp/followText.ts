import { must, type Fields } from '../../frame/endpoints';
import type { Staff } from '../staff/staff';
import { switchesOf } from './configs';

const longest = 3000;

/** The text of a follow-up. Refuses one that is shorter than the company wants. */
export function followText(user: Staff, { content }: Fields, about: 'House' | 'Cust' = 'House') {
  const text = must(String(content ?? ''), '请填写跟进内容');
  must(text.length <= longest, `跟进内容不能超过${longest}字`);
  const least = switchesOf(user.corpId)[`minWordOf${about}WriteFollow`];
  must((text.match(/[\u4e00-\u9fd5]/g) ?? []).length >= least, `跟进内容需大于${least}个汉字`);
  return text;
}
