/*
 * Plays the customer's side of viewings: confirming an appointment, confirming a viewing and
 * rating it. The lists offer only records that still lack the answer in question. An appointment
 * is updated in its table, whereas confirmations and ratings of a viewing both go through
 * `addProof`.
 */
import { now } from '../frame/dates';
import { must } from '../frame/endpoints';
import { plays, type PlayField } from '../frame/plays';
import { chance } from '../frame/random';
import { custs } from '../world/cust/custs';
import { lookAppointments } from '../world/look/appointments';
import type { Meeting } from '../world/look/lists';
import { looks, type Look } from '../world/look/looks';
import { addProof } from '../world/look/recording';
import { confirmation } from '../world/look/seedProofs';
import { nameOf } from '../world/staff/staff';

/**
 * Serves viewings and appointments alike, since it needs only the members of `Meeting`. The time
 * is cut to the minute: "2026-03-09 14:05:00" becomes "2026-03-09 14:05".
 */
const inWords = ({ custId, userId, lookDate }: Meeting) => `${custs.get(custId)?.custName} ${lookDate.slice(0, 16)} ${nameOf(userId)}`;

/** The newest first. */
const viewings = (test: (look: Look) => boolean): PlayField => ({
  label: '带看',
  options: () =>
    looks
      .find(test)
      .reverse()
      .map((look) => [look.lookId, inWords(look)]),
});

export default plays({
  custConfirmsAppointment: {
    title: '客户确认看房日程',
    fields: {
      appointmentId: {
        label: '约看',
        options: () =>
          lookAppointments
            .find(({ status, confirmId }) => status === 1 && !confirmId)
            .reverse()
            .map((appointment) => [appointment.appointmentId, inWords(appointment)]),
      },
    },
    run({ appointmentId }) {
      // The appointment's own id doubles as its confirmId. Once that is set, the filter above no
      // longer offers the appointment.
      lookAppointments.update(appointmentId, { confirmId: Number(appointmentId) });
      return '客户已确认日程';
    },
  },

  custConfirmsLook: {
    title: '客户确认带看',
    fields: { lookId: viewings(({ lookConfirm }) => !lookConfirm) },
    run({ lookId }) {
      const look = looks.get(lookId)!;
      addProof(look, { lookConfirm: confirmation(chance(look.custId), now()) });
      return '客户已确认带看';
    },
  },

  custRatesLook: {
    title: '客户评价带看',
    fields: {
      lookId: viewings(({ lookRating }) => !lookRating),
      rating: { label: '星级', value: 5 },
      content: { label: '评价', value: '讲解很专业，谢谢。' },
    },
    run({ lookId, rating, content }: { lookId: number; rating: number; content: string }) {
      // The field accepts a free value, so whole stars are enforced here. 4.5 and 6 are refused,
      // and so is the text "5", because `includes` compares without conversion.
      must([1, 2, 3, 4, 5].includes(rating), '星级为1到5');
      addProof(looks.get(lookId)!, { lookRating: { rating, content } });
      return '客户已评价';
    },
  },
});
