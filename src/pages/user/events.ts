/*
 * Types the data that the user pages exchange with their openers: `gets` is what a page receives,
 * `answers` what it hands back.
 */
import type { Dept } from '@/services/staff/deptWalk';
import type { Person } from '@/services/staff/person';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/user/clue': { gets: { initData: Pick<Person, 'userId' | 'userName' | 'avatarUrl'> } };
    '/pages/user/chooseDept': { answers: { chooseDept: Dept } };
    '/pages/user/chooseDuty': {
      gets: { initDutyDataProps: { dutyScope: string; dutyScopeDeptList: Dept[] } };
      answers: { chooseDuty: Dept[] };
    };
  }
}
