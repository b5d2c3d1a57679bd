import { defaultAgentAvatar } from '@/utils/defaultPictures';
import { processed } from '@/utils/pictures';
import type { Agent } from './agent';

/** A member of staff as lists and cards show them. */
export interface Person extends Agent {
  roleName?: string;
  storeName?: string;
  districtName?: string;
  /** Contains "*" if the user may not see it. */
  tel?: string;
  alternatePhone?: string;
  stars?: number;
  dutyScopeStr?: string;
  /** 1 while the account is frozen. */
  freeze?: number;
  /** 1 once the person has left the company. */
  leaveOffice?: number;
}

/** A portrait cropped to a square of `size` px, or the default picture. */
export const portrait = (avatarUrl?: string, size = 75) =>
  avatarUrl ? processed(avatarUrl, `image/resize,m_fill,h_${size},w_${size}`) : defaultAgentAvatar;

export const isFrozen = ({ freeze }: Partial<Person>) => Number(freeze) === 1;

export const portraitOrFrozen = (person: Partial<Person>) =>
  isFrozen(person) ? '/static/default/default_freeze_agent.png' : portrait(person.avatarUrl);

/** "武林店·经纪人" */
export const postOf = ({ deptName, roleName }: Pick<Person, 'deptName' | 'roleName'>) => [deptName, roleName].filter(Boolean).join('·');
