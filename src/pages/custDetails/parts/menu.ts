/*
 * Turns the customer's state and the user's rights into the entries of the menu. Each row carries
 * its own condition; rows whose condition fails are dropped, and the rest become `MenuEntry`
 * objects whose `type` is the key of a handler in changes.ts.
 */
import type { MenuEntry } from '@/layout/l-menu/index.vue';
import type { useCustChanges } from './changes';
import type { OpenCust } from './openCust';

export type MenuAction = keyof ReturnType<typeof useCustChanges>;

/**
 * `shown` is tested for truth only, so a missing right hides the row. The label may be left out if
 * it equals the type.
 */
type Row = [type: MenuAction, icon: string, color: string, shown: unknown, label?: string];

/** What the user may do with this customer now, in the order of the menu. */
export function menuOf({ cust, auth, serviceUser }: Pick<OpenCust, 'cust' | 'auth' | 'serviceUser'>, userId?: number) {
  // The ids are compared as text, so 7 and '7' are the same user. A customer without a
  // `serviceUser` is nobody's own.
  const isOwn = cust.openType === '私客' && !!serviceUser && String(serviceUser.userId) === String(userId);
  const rows: Row[] = [
    ['写提醒', 'iconxietixing', 'warning', true],
    ['客户面访', 'iconhouse-interview1', 'success', true],
    ['发报备', 'iconfabaobei', 'accent', isOwn],
    ['编辑客源', 'icona-bianzu2', 'accent', auth.editCustOtherInfo],
    ['合作人', 'iconjointsale', 'success', isOwn],
    ['转移客源', 'iconzhuanyifangyuan', 'accent', auth.editCustServiceUser],
    cust.collected ? ['客源收藏', 'iconstar', 'warning', true, '取消收藏'] : ['客源收藏', 'iconcollect', 'gold', true, '收藏客源'],
    ['匹配房源', 'iconxiaoqu1', 'accent', auth.showMatch],
    ['发资料包', 'iconfaziliaobao', 'warning', true],
    ['转为公客', 'iconzhuanweigongpan', 'accent', auth.turnPrivateCustToPublic],
    ['转为私客', 'iconzhuanweisipan', 'warning', auth.turnPublicCustToPrivate],
    ['转为抢客', 'iconzhuanweiqiangpan', 'danger', auth.turnPublicCustToRush || auth.turnPrivateCustToRush],
    ['转为无效', 'iconzhuanweiwuxiao1', 'danger', auth.turnCustToInvalid && cust.status === '有效'],
    ['转为有效', 'iconzhuanweiyouxiao1', 'success', cust.status === '无效'],
    ['删除客源', 'iconshanchufangyuan', 'danger', auth.delCust],
  ];
  // For example, the row 发报备 of an own customer becomes label and type 发报备 with the color
  // `var(--accent)`.
  return rows
    .filter(([, , , shown]) => shown)
    .map(([type, icon, color, , label = type]) => ({ label, type, icon, color: `var(--${color})` }) satisfies MenuEntry);
}
