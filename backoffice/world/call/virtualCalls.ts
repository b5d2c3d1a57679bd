import { refuse, ok } from '../../frame/endpoints';
import { table } from '../../frame/table';
import type { House } from '../house/houses';
import { isInCharge } from '../house/rights';
import { may } from '../staff/rights';
import type { Staff } from '../staff/staff';

/** How the carrier protects phone numbers. These uses show the rare states: 0 off, 2 unpaid, 3 the company's certificate has expired. */
const states: Partial<Record<House['houseType'], number>> = { 车位: 0, 仓库: 2, 土地: 3 };

/** How the owners of a listing may be called, as the app reads it. */
export const protectionOf = (user: Staff, house: House) => ({
  virtualTelStatus: states[house.houseType] ?? 1,
  virtualTelShowOwnerTel: may(user, 'viewSealHouse'),
  viewRealTel: isInCharge(user, house),
  currentTel: user.tel,
});

export const masked = (tel: string) => `${tel.slice(0, 3)}****${tel.slice(-4)}`;

/** Other phones from which users have called. The first call from a new one is refused, because the carrier does not know it yet. */
const callers = table<{ caller: string }>('caller');

/** How a call ends, by the last digit of the number called. */
const endings: Record<string, () => object> = {
  7: () => ok({ data: { type: 3 } }),
  8: () => ok({ data: { errCode: '400102', errMsg: '对方正在通话中，请稍后再拨' } }),
  9: () => refuse('你已被限制呼出', 111, { data: { time: 3000 } }),
};

/** Asks the carrier to connect two numbers. */
export function placeCall(user: Staff, called: string, caller: string) {
  if (caller !== user.tel && !callers.get(caller)) {
    callers.add({ caller });
    return ok({ data: { errCode: '400303', errMsg: '主叫号码未认证' } });
  }
  return endings[called.slice(-1)]?.() ?? ok({ data: { type: 1, tel: `1700000${called.slice(-4)}` } });
}
