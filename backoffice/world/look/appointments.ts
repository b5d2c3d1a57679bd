import dayjs from 'dayjs';
import { daysAgo } from '../../frame/dates';
import { must } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { custs } from '../cust/custs';
import { houses, type House } from '../house/houses';
import { nameOf, type Staff } from '../staff/staff';
import { inShort, type Shown } from './homes';
import { looks, type Look } from './looks';

/** A broker has arranged to show homes to a customer. */
export interface LookAppointment {
  appointmentId: number;
  corpId: number;
  custId: number;
  /** When they meet, and where. */
  lookDate: string;
  address: string;
  /** 0 once it is cancelled. */
  status: 0 | 1;
  /** The viewing that came of it. */
  lookId?: number;
  /** The customer has confirmed it. */
  confirmId?: number;
  userId: number;
  houses: (Shown & { detailId: number })[];
}

type Seeded = Omit<LookAppointment, 'appointmentId' | 'houses'> & { houses: Shown[] };

const gateOf = ({ section, address }: House) => `${section || address}门口`.slice(-20);

const partOfDay = (time: string) => (Number(time.slice(11, 13)) < 12 ? '上午' : '下午');

/** Every third customer with a maintainer has an appointment, between some days ago and some days from now. */
function arranged(): Seeded[] {
  const luck = chance(110);
  return custs
    .find(({ custId, status, serviceUserId }) => custId % 3 === 0 && status === '有效' && !!serviceUserId)
    .flatMap(({ custId, corpId, bizType, custType, serviceUserId, createTime }) => {
      const fitting = houses.find(
        (house) =>
          house.corpId === corpId &&
          house.houseType === custType &&
          (house.bizType === 'sell') === (bizType === 'buy') &&
          house.status === '有效' &&
          house.hangTime < daysAgo(3),
      );
      if (!fitting.length) return [];
      const first = luck.pick(fitting);
      const shown = [...new Set([first, luck.pick(fitting)])];
      return {
        corpId,
        custId,
        lookDate: dayjs(daysAgo(luck.int(-3, createTime < daysAgo(3) ? 2 : -1)))
          .hour(luck.int(9, 18))
          .minute(30)
          .second(59)
          .format('YYYY-MM-DD HH:mm:ss'),
        address: gateOf(first),
        status: luck.odds(90) ? 1 : 0,
        confirmId: custId % 4 ? undefined : custId,
        userId: serviceUserId!,
        houses: shown.map(({ houseId }) => ({ houseId, houseBizType: 2 })),
      };
    });
}

/** Some viewings were arranged beforehand, for about two hours before they were written down. */
const fulfilled = () =>
  looks.all().flatMap(({ lookId, corpId, custId, userId, createTime, lookHouses, seededAs, ...look }): Seeded | [] => {
    const lookDate = dayjs(createTime).subtract(2, 'hour').format('YYYY-MM-DD HH:30:59');
    const homes = lookHouses.flatMap(({ houseId }) => houses.get(houseId) ?? []);
    const fits =
      lookDate.startsWith(look.lookDate) && partOfDay(lookDate) === look.lookTime && homes.every(({ hangTime }) => hangTime < lookDate);
    if (lookId % 4 || seededAs !== undefined || !fits || !homes[0]) return [];
    const confirmId = look.lookConfirm && lookId;
    return { corpId, custId, userId, lookId, confirmId, lookDate, address: gateOf(homes[0]), status: 1, houses: lookHouses };
  });

let lastDetailId = 0;

/** Homes as the rows of an appointment. */
export const asRows = (homes: Shown[]) => homes.map(({ houseId, houseBizType }) => ({ houseId, houseBizType, detailId: ++lastDetailId }));

export const lookAppointments = table<LookAppointment>('appointmentId', () =>
  [...arranged(), ...fulfilled()].map((seeded, index) => ({ ...seeded, appointmentId: index + 1, houses: asRows(seeded.houses) })),
);

/** The user's own appointment whose id the call sends. */
export const ownAppointment = ({ userId }: Staff, id: unknown) =>
  must(
    lookAppointments.first((appointment) => appointment.appointmentId === Number(id) && appointment.userId === userId),
    '约看不存在',
  );

/** The user's appointments with a customer that have no viewing yet, since three days ago. */
export const unlooked = ({ userId }: Staff, custId: unknown) =>
  lookAppointments.find(
    (appointment) =>
      appointment.custId === Number(custId) &&
      appointment.userId === userId &&
      appointment.status === 1 &&
      !appointment.lookId &&
      appointment.lookDate > daysAgo(3),
  );

/** The planned viewing, made from an appointment. */
export const lookOf = ({ corpId, userId, custId, lookDate, houses: shown }: LookAppointment): Omit<Look, 'lookId' | 'createTime'> => ({
  corpId,
  userId,
  custId,
  lookDate: lookDate.slice(0, 10),
  lookTime: partOfDay(lookDate),
  lookFiles: [],
  lookHouses: shown.map((house) => ({ ...house, content: '', accompanyUserId: '' })),
});

/** An appointment whose homes are given as one line of text. */
export const describeAppointment = (user: Staff, { houses: shown, userId, ...appointment }: LookAppointment) => ({
  ...omit(appointment, 'corpId'),
  custName: custs.get(appointment.custId)!.custName,
  createUserId: userId,
  createUserName: nameOf(userId),
  lookDateString: appointment.lookDate.slice(0, 16),
  houseDescription: inShort(user, shown),
});
