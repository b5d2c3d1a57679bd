import type { Reader } from '@/services/notice/api';
import { having } from '@/utils/lists';

/** A notice's text as the service keeps it. */
export const stored = (text: string) => text.replace(/\r?\n/g, '<br/>').replaceAll(' ', '&nbsp;');

/** If there are more names than this, their number follows. */
export const fewNames = 3;

const namesOf = (people: Reader[]) =>
  having(people, 'userName')
    .map(({ userName }) => userName)
    .join('、');

export const receiversText = (people: Reader[] = []) =>
  `接收人：${namesOf(people.slice(0, fewNames))}${people.length > fewNames ? `等${people.length}个人` : ''}`;
