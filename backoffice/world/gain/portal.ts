/*
 * Refuses a call with code 201 when the user's company has its portal closed.
 */
import { must } from '../../frame/endpoints';
import { corps } from '../corp/corps';
import type { Staff } from '../staff/staff';

export const hasPortal = ({ corpId }: Staff) => !corps.get(corpId)?.portalClosed;

export const mustHavePortal = (user: Staff) => must(hasPortal(user), '未开通获客官网', 201);
