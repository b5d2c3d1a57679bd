import dayjs from 'dayjs';
import { daysAgo } from '../../frame/dates';
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { custs } from '../cust/custs';
import { houses, type House } from '../house/houses';
import type { Look } from './looks';
import type { Staff } from '../staff/staff';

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
  createUserId: number;
  houses: Pick<Look['lookHouses'][number], 'houseId' | 'houseBizType'>[];
}

/** Every third customer who is looked after has one, from some days ago to some days ahead. */
export const lookAppointments = table<LookAppointment>('appointmentId', () => {
  const luck = chance(110);
  return custs
    .find(({ custId, status, serviceUserId }) => custId % 3 === 0 && status === '有效' && !!serviceUserId)
    .flatMap(({ custId, corpId, bizType, custType, serviceUserId, createTime }, index) => {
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
        appointmentId: index + 1,
        corpId,
        custId,
        lookDate: dayjs(daysAgo(luck.int(-3, createTime < daysAgo(3) ? 2 : -1)))
          .hour(luck.int(9, 18))
          .minute(30)
          .second(59)
          .format('YYYY-MM-DD HH:mm:ss'),
        address: `${first.section || first.address}门口`.slice(-20),
        status: luck.odds(90) ? 1 : 0,
        createUserId: serviceUserId!,
        houses: shown.map(({ houseId }) => ({ houseId, houseBizType: 2 })),
      };
    });
});

/** What somebody arranged with a customer in the last days and has not told the outcome of. */
export const unlooked = ({ userId }: Staff, custId: unknown) =>
  lookAppointments.find(
    (appointment) =>
      appointment.custId === Number(custId) &&
      appointment.createUserId === userId &&
      appointment.status === 1 &&
      !appointment.lookId &&
      appointment.lookDate > daysAgo(3),
  );

/** The viewing that an appointment promises. */
export const lookOf = ({ corpId, createUserId, custId, lookDate, houses: shown }: LookAppointment): Omit<Look, 'lookId'> => ({
  ...{ corpId, userId: createUserId, custId },
  lookDate: lookDate.slice(0, 10),
  lookTime: Number(lookDate.slice(11, 13)) < 12 ? '上午' : '下午',
  lookFiles: [],
  lookHouses: shown.map((house) => ({ ...house, content: '', accompanyUserId: '' })),
});

const inShort = ({ section, address, area, price, priceUnit }: House) => `${section || address} ${area}㎡ ${price}${priceUnit}`;

/** An appointment as lists show it. */
export const describeAppointment = ({ houses: shown, lookDate, ...appointment }: LookAppointment) => ({
  ...appointment,
  custName: custs.get(appointment.custId)!.custName,
  lookDateString: lookDate.slice(0, 16),
  houseDescription: shown
    .flatMap(({ houseId }) => houses.get(houseId) ?? [])
    .map(inShort)
    .join('；'),
});
