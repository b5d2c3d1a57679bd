/*
 * Takes viewings from the opening form to the stored record, and logs visits that a broker makes
 * alone. Saving runs its checks first, then stores the viewing, ties it to its appointment and
 * either files an approval or records it at once. The tie matters later: an appointment that
 * carries a viewing can't be opened again. A visit alone stores no viewing; it passes through the
 * general house change and ends as a log entry.
 */
import { now } from '../../frame/dates';
import { endpoints, json, must, ok, type Call, type Fields } from '../../frame/endpoints';
import { needsApproval } from '../../world/audit/approvals';
import { fileApproval } from '../../world/audit/filing';
import { isOn } from '../../world/corp/configs';
import { custOf } from '../../world/cust/custs';
import { changeHouse, houseOf } from '../../world/house/changes';
import { logHouse } from '../../world/house/logs';
import { housesToPick } from '../../world/house/picking';
import { houseRow, rowFor } from '../../world/house/rows';
import { lookAppointments, lookOf, ownAppointment } from '../../world/look/appointments';
import { isSameHome, shownIn } from '../../world/look/homes';
import { isOpenTo } from '../../world/look/lists';
import { describeLook, lookedCusts, looks, statusOf, whenIn, type Look } from '../../world/look/looks';
import { approvalOf, recordLook } from '../../world/look/recording';
import { nameOf, profile, type Staff } from '../../world/staff/staff';

/**
 * A viewing that doesn't exist and one that is closed to the user give the same message, so the
 * answer doesn't reveal which it was.
 */
function lookOpenTo(user: Staff, lookId: unknown) {
  const look = looks.get(lookId);
  return must(look && isOpenTo(user)(look) && look, '带看不存在');
}

/** The user's own appointment, if it has no viewing yet. */
function openAppointment(user: Staff, id: unknown) {
  const appointment = ownAppointment(user, id);
  // The cancelled state is tested first, so an appointment that is both cancelled and used is
  // reported as cancelled.
  must(appointment.status === 1, '该日程已取消');
  must(!appointment.lookId, '该约看已录带看');
  return appointment;
}

/** When a viewing is edited, a home keeps its accompanying colleagues unless the call names others. */
function homesIn(user: Staff, { lookHouses }: Fields, edited?: Look): Look['lookHouses'] {
  const sent: Fields[] = must(Array.isArray(lookHouses) && lookHouses.length > 0 && lookHouses, '请选择带看房源');
  return sent.map((group) => {
    const shown = shownIn(user, group);
    // The home is compared in the form that `shownIn` gives it, not as it was sent, because the
    // stored homes have that form too.
    const before = edited?.lookHouses.find((other) => isSameHome(other, shown));
    const content = must(String(group.content ?? '').trim(), '请填写带看内容');
    // An empty value counts as naming nobody. With '3,4' stored, sending '' keeps '3,4' and
    // sending '5' replaces it; a home new to the viewing starts with ''.
    return { ...shown, content, accompanyUserId: String(group.accompanyUserId || (before?.accompanyUserId ?? '')) };
  });
}

/** A viewing can be edited only after it was rejected or withdrawn. */
function lookToEdit(user: Staff, id: unknown) {
  // The id is sought together with its author, so a colleague's viewing is reported as not found,
  // even to someone who may read it.
  const look = must(
    looks.first(({ lookId, userId }) => lookId === Number(id) && userId === user.userId),
    '带看不存在',
  );
  must(statusOf(look) < 0, '该带看不能重新编辑');
  return look;
}

/** Viewings with a customer (带看), and by a broker alone (空看). */
export default endpoints({
  '/look/get-look-init-data.json': ({ data, user }) => {
    const config = { onSiteLook: isOn(user.corpId, '带看照片须现场拍摄') };
    // Without an appointment there is nothing to fill in, and the form gets the settings alone.
    const begun = data.appointmentId ? describeLook(user, lookOf(openAppointment(user, data.appointmentId))) : {};
    return ok({ data: { config, ...begun } });
  },

  '/look/get-look-detail.json': ({ data, user }) => {
    const look = lookOpenTo(user, data.lookId);
    // The description's own `look` is renamed so that the status can be added to it before it goes
    // out under the same name.
    const { look: told, ...parts } = describeLook(user, look);
    return ok({ data: { isMine: look.userId === user.userId, look: { ...told, status: statusOf(look) }, ...parts } });
  },

  '/look/get-out-look-watermark.json': ({ user }) => ok({ data: [`${user.userName} ${profile(user).deptName}`, now().slice(0, 16)] }),

  '/look/invite-to-confirm.json': ({ data, user }) => {
    const look = lookOpenTo(user, data.lookId);
    // Being allowed to see a viewing is not enough here: only its author may invite the customer.
    must(look.userId === user.userId, '只能邀请客户确认自己的带看');
    return ok({ data: { look: describeLook(user, look).look, xcxQrCode: `/files/qrcode/1${look.lookId}.png` } });
  },

  '/look/save-look.json': json(({ data, user }: Call<{ lookFiles?: Look['lookFiles'] }>) => {
    // From here on, `edited` tells an edit from a new viewing. It decides about kept companions,
    // the appointment and the approval.
    const edited = data.lookId ? lookToEdit(user, data.lookId) : undefined;
    const { custId, bizType } = custOf(user, must(data.custId, '请选择带看客户'));
    const lookHouses = homesIn(user, data, edited);
    const lookFiles: Look['lookFiles'] = data.lookFiles ?? [];
    must(lookFiles.length || !isOn(user.corpId, '带看照片须现场拍摄'), '照片或视频至少上传1个');
    // An edit skips this check, because its appointment already carries the viewing and would be
    // refused as used.
    const appointment = data.appointmentId && !edited ? openAppointment(user, data.appointmentId) : undefined;
    must(!appointment || appointment.custId === custId, '带看客户与约看不一致');

    const { corpId, userId } = user;
    // The old viewing is spread first, so its id and whatever else isn't listed survive, while the
    // listed fields take their new values. The creation time is renewed as well, which moves an
    // edited viewing up in lists sorted by it.
    const look = looks.add({ ...edited, corpId, userId, custId, createTime: now(), ...whenIn(data), lookFiles, lookHouses });
    // The link can be set only now, since a new viewing gets its id when it is added.
    if (appointment) lookAppointments.update(appointment.appointmentId, { lookId: look.lookId });
    // An edited viewing always goes to approval again, whatever the company's settings are.
    if (edited || needsApproval(bizType === 'buy' ? 'custBuyLook' : 'custFindRentLook')) fileApproval(user, approvalOf(look));
    else recordLook(look);
    return ok({ data: { lookId: look.lookId } });
  }),

  '/cust/search-app-look-house.json': ({ data, user }) =>
    ok(
      housesToPick(user, data, (_, house) => ({
        ...rowFor(user, house),
        houseNo: house.houseNo,
        serviceUserName: nameOf(house.serviceUserId),
      })),
    ),

  '/lookAloneLog/add-look-alone-log.json': ({ data, user }: Call<{ lookImg?: string }>) => {
    // The house is resolved for this user before the image is asked for, so a bad house is
    // reported first.
    const house = houseOf(user, data.houseId);
    const lookImg = must(data.lookImg && String(data.lookImg), '请上传空看图片');
    const houseLookAlone = {
      content: String(data.content ?? ''),
      ...whenIn(data),
      lookImg,
    };
    // The log entry isn't written here but in `apply`, which is handed over with the details for a
    // review. `changeHouse` thus decides whether and when it runs.
    changeHouse(user, house, 'LookAlone', {
      auditData: { house: houseRow(house), houseLookAlone },
      apply: () => void logHouse(user, house.houseId, '空看', houseLookAlone.content, houseLookAlone),
    });
    return ok();
  },

  '/house/list-recently-look-cust.json': ({ data, user }) => {
    const { houseId, houseImg, section, address, area, room, hall, price, priceUnit } = houseOf(user, data.houseId);
    // With 3 rooms and no hall given this reads '3室0厅 ', and the closing space parts it from the
    // area. Without a room count the layout is left out entirely.
    const layout = room ? `${room}室${hall ?? 0}厅 ` : '';
    return ok({
      data: {
        house: { houseImg, title: section || address, subTitle: `${layout}${area}㎡ ${price}${priceUnit}` },
        lookCusts: lookedCusts(user, houseId),
      },
    });
  },
});
