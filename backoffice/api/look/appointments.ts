/*
 * Plans viewings with a customer: booking, changing the homes, cancelling and inviting the
 * customer to confirm. Every change to a booked appointment goes through `unlocked`, and homes
 * enter only through `newHomes`, which drops repeats and keeps the limit. Changes are made on the
 * appointment object itself, so the checks have to come before the first assignment.
 */
import { minutesAgo } from '../../frame/dates';
import { endpoints, json, must, ok, type Call } from '../../frame/endpoints';
import { textOf, type Filters } from '../../frame/query';
import { custOf } from '../../world/cust/custs';
import {
  asRows,
  describeAppointment,
  lookAppointments,
  ownAppointment,
  unlooked,
  type LookAppointment,
} from '../../world/look/appointments';
import { homeOf, isSameHome, shownIn, type Shown } from '../../world/look/homes';
import { isOpenTo, pageOfMeetings } from '../../world/look/lists';

const most = 20;

/**
 * Cancellation is tested first and wins over a recorded viewing. A customer's confirmation does
 * not change the stage.
 */
const stageOf = ({ status, lookId }: LookAppointment) => (status === 0 ? '已取消' : lookId ? '已带看' : '未带看');
const filters: Filters<LookAppointment> = { stage: (asked) => (appointment) => stageOf(appointment) === asked };

function detail({ data, user }: Call) {
  const found = lookAppointments.get(data.appointmentId);
  // A missing appointment and one closed to this user get the same answer.
  const appointment = must(found && isOpenTo(user)(found) && found, '约看不存在');
  return ok({
    data: {
      isMine: appointment.userId === user.userId,
      lookAppointment: describeAppointment(user, appointment),
      lookAppointmentHouses: appointment.houses.map((shown) => ({ ...shown, ...homeOf(user, shown) })),
    },
  });
}

/** An appointment can be changed until it is cancelled, the customer confirms it or the viewing is recorded. */
function unlocked({ data, user }: Call) {
  const appointment = ownAppointment(user, data.appointmentId);
  must(appointment.status === 1, '该日程已取消');
  must(!appointment.lookId, '该约看已录带看，不能修改');
  must(!appointment.confirmId, '客户已确认该日程，不能修改');
  return appointment;
}

/** The homes in the call that are not in the appointment yet, each once. */
function newHomes({ data, user }: Call, held: Shown[]) {
  const sent = must(Array.isArray(data.lookAppointmentHouses) && data.lookAppointmentHouses, '请选择带看房源') as Call['data'][];
  const homes = sent.map((row) => shownIn(user, row));
  // Compares each home with those held and with those earlier in the call. Holding A and sent B,
  // A, B, it keeps one B.
  const fresh = homes.filter((home, position) => ![...held, ...homes.slice(0, position)].some((other) => isSameHome(other, home)));
  // Counts both lists, so sending only known homes to a filled appointment passes and adds
  // nothing, while an empty first booking is refused.
  must(held.length + fresh.length, '请选择带看房源');
  // The limit is on the total: 18 held and 3 new make 21 and are refused.
  must(held.length + fresh.length <= most, `约看房源最多${most}套`);
  return asRows(fresh);
}

/** Viewings that are still to come. */
export default endpoints({
  '/look-appointment/page.json': ({ data, user }) => {
    const latestFirst = lookAppointments.all().sort((one, other) => other.lookDate.localeCompare(one.lookDate));
    return ok({ data: pageOfMeetings(user, data, latestFirst, filters, (row) => describeAppointment(user, row)) });
  },

  '/look-appointment/list-unlooked.json': ({ data, user }) =>
    ok({ data: unlooked(user, data.custId).map((row) => describeAppointment(user, row)) }),

  '/look-appointment/detail.json': detail,

  '/look-appointment/detail-for-share.json': detail,

  '/look-appointment/save.json': json((call) => {
    const { data, user } = call;
    const { custId } = custOf(user, data.custId);
    // The fixed form lets the next check compare the times as text.
    const lookDate = must(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(textOf(data.lookDate)) && String(data.lookDate), '请选择开始时间');
    // The user picks the time first and then the homes, so the time may have just passed.
    must(lookDate > minutesAgo(30), '请选择当前时间以后的时间');
    const address = String(data.address ?? '');
    must(address.length <= 20, '见面地点最多20个字');
    const houses = newHomes(call, []);
    const { appointmentId } = lookAppointments.add({
      corpId: user.corpId,
      userId: user.userId,
      custId,
      lookDate,
      address,
      status: 1,
      houses,
    });
    // Counts distinct sections, so two homes in the same one give a `sectionNum` of 1 and a
    // `houseNum` of 2.
    const estates = new Set(houses.map((shown) => homeOf(user, shown)).map(({ house, houseNew }) => (house ?? houseNew)?.section));
    return ok({ data: { appointmentId, sectionNum: estates.size, houseNum: houses.length } });
  }),

  '/look-appointment/save-house.json': json((call) => {
    const { houses } = unlocked(call);
    // `newHomes` runs before `push`, so a refusal leaves the list as it was.
    houses.push(...newHomes(call, houses));
    return ok();
  }),

  '/look-appointment/remove-house.json': (call) => {
    const appointment = unlocked(call);
    const others = appointment.houses.filter(({ detailId }) => detailId !== Number(call.data.detailId));
    // An unchanged length means that no home had this `detailId`. Removing the last home is
    // allowed and leaves the list empty.
    must(others.length < appointment.houses.length, '该房源已不在约看中');
    appointment.houses = others;
    return ok();
  },

  '/look-appointment/cancel.json': (call) => {
    // Goes through the same lock, so a confirmed or already viewed appointment cannot be cancelled
    // either.
    unlocked(call).status = 0;
    return ok();
  },

  '/look-appointment/invite-to-confirm.json': ({ data, user }) => {
    const appointment = ownAppointment(user, data.appointmentId);
    // Asks only that it is the user's own and not cancelled, so the invitation can be opened again
    // after the customer has confirmed.
    must(appointment.status === 1, '该日程已取消');
    return ok({
      data: { lookAppointment: describeAppointment(user, appointment), xcxQrCode: `/files/qrcode/2${appointment.appointmentId}.png` },
    });
  },
});
