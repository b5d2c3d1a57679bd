import { homeOf, type AppointmentDetail, type LookDetail, type LookRow, type ShownHome, type ShownHouse } from '@/services/look/record';
import { tag, type Tag } from '@/utils/tags';
import { withUnit } from '@/utils/withUnit';

const joined = (parts: unknown[], by: string) => parts.filter(Boolean).join(by);

const notInEffect: Record<string, Tag | undefined> = {
  0: { text: '待审批', tone: 'danger' },
  '-1': { text: '已驳回', tone: 'muted' },
  '-2': { text: '已撤回', tone: 'muted' },
};

export const lookTag = ({ status }: LookRow) => notInEffect[String(status)];

export const appointmentTag = ({ status, lookId }: LookRow) =>
  status === 0 ? tag('已取消', 'muted') : tag(status === 1 && !lookId && '未带看', 'warning');

/** The steps that the customer has done so far. */
export function stepsOf({ appointmentId, status, firstLook, repeatLook, confirmId, ratingId }: LookRow) {
  if (appointmentId) return [];
  const stages = status === 1 ? [firstLook ? '一看' : '二看', repeatLook && '复看'] : [];
  return [...stages, confirmId && '已确认', ratingId && '已评价'].filter((step) => typeof step === 'string' && !!step) as string[];
}

export const timeOf = ({ lookDate, lookTime }: LookRow = {}) => `${lookDate || '-'} ${lookTime || '-'}`;

/** The heading on the page of a viewing: the state of its approval until it has passed, then what the customer said. */
export function stateOf({ look = {}, lookConfirm }: LookDetail) {
  const held = lookTag(look);
  if (held) return { text: held.text, kind: look.status === 0 ? 'pending' : 'over' };
  return lookConfirm ? { text: '已确认', kind: 'confirmed' } : { text: '未确认', kind: 'open' };
}

const placeOf = ({ section, address }: ShownHome) => section || address || '-';
const priceOf = ({ price, priceUnit }: ShownHome) => withUnit(price, priceUnit);

/** A home in the form of a viewing. */
export const houseName = (home: ShownHome) =>
  joined([placeOf(home), home.houseNo || priceOf(home) || (home.totalPrice && `${home.totalPrice}万元/套`)], '\u3000');

/** The two lines of a home on the page of a viewing. */
export function houseLines(shown: ShownHouse) {
  const home = homeOf(shown);
  if (!home) return { title: '房源已删除', info: '-' };
  const { unitNo, unitName = '', cell, room, hall, toilet, area, floor, totalFloor, status } = home;
  const facts =
    shown.houseBizType === 1
      ? ['新房', status]
      : [
          joined([room && `${room}室`, hall && `${hall}厅`, toilet && `${toilet}卫`], ''),
          area && `${area}㎡`,
          joined([floor && `${floor}/`, totalFloor && `${totalFloor}层`], ''),
        ];
  return {
    title: joined([placeOf(home), joined([unitNo && `${unitNo}${unitName}`, cell], '-')], ' '),
    info: joined([...facts, priceOf(home)], ' · ') || '-',
  };
}

/** What the broker sends the customer with an appointment. */
export function invitationOf({ lookAppointment, lookAppointmentHouses: houses = [] }: AppointmentDetail) {
  const estates = joined([...new Set(houses.map((shown) => homeOf(shown)?.section))], '、');
  return `为您安排${lookAppointment?.lookDateString ?? ''}看房，计划看${estates} ${houses.length} 套房源，您可以点击链接了解详细的行程信息。`;
}
