import { now } from '../../frame/dates';
import { endpoints, must, ok } from '../../frame/endpoints';
import { approvals, needsApproval } from '../../world/audit/approvals';
import { changeHouse, houseOf } from '../../world/house/changes';
import { isOn } from '../../world/corp/configs';
import { custOf, type Cust } from '../../world/cust/custs';
import { logHouse } from '../../world/house/logs';
import { houseRow } from '../../world/house/rows';
import { houses } from '../../world/house/houses';
import { describeAppointment, lookAppointments, lookOf, unlooked } from '../../world/look/appointments';
import { describeLook, lookCodes, lookedCusts, looks, namesOf, statusOf, type Look } from '../../world/look/looks';
import { profile, type Staff } from '../../world/staff/staff';

const dashed = (date: unknown) => must(/^\d{4}[-/]\d\d[-/]\d\d$/.test(String(date)) && String(date), '请选择带看日期').replaceAll('/', '-');

const urls = ({ lookFiles }: Look, type: number) => lookFiles.filter((file) => file.type === type).map(({ url }) => url);

/** Every second-hand listing that was shown tells of it. */
function recordLook(user: Staff, look: Look, { custId, custName, remark }: Cust) {
  const { lookDate, lookTime } = look;
  for (const { houseId, content, accompanyUserId } of look.lookHouses.filter(({ houseBizType }) => houseBizType === 2)) {
    const house = houseOf(user, houseId);
    houses.update(house.houseId, { lookCount: (house.lookCount ?? 0) + 1 });
    const media = { lookImg: urls(look, 1).join(','), lookVideo: urls(look, 2) };
    const accompanyUserName = namesOf(user, accompanyUserId);
    logHouse(user, house.houseId, '带看', content, { custId, custName, remark, lookDate, lookTime, ...media, accompanyUserName });
  }
}

/** The user's own appointment that a viewing starts from. */
const appointmentOf = ({ userId }: Staff, id: unknown) =>
  must(
    lookAppointments.first(({ appointmentId, createUserId }) => appointmentId === Number(id) && createUserId === userId),
    '约看不存在',
  );

/** A viewing may be told anew once it was rejected or withdrawn. */
function lookToEdit(user: Staff, id: unknown) {
  const look = must(
    looks.first(({ lookId, userId }) => lookId === Number(id) && userId === user.userId),
    '带看不存在',
  );
  must(statusOf(look) < 0, '该带看不能重新编辑');
  return look;
}

/** Viewings: with a customer, and of a listing alone. */
export default endpoints({
  '/look/get-look-init-data.json': ({ data, user }) => {
    const config = { onSiteLook: isOn(user.corpId, '带看照片须现场拍摄') };
    const begun = data.appointmentId ? describeLook(user, lookOf(appointmentOf(user, data.appointmentId))) : {};
    return ok({ data: { config, ...begun } });
  },

  '/look/get-look-detail.json': ({ data, user }) => {
    const look = must(
      looks.first(({ lookId, corpId }) => lookId === Number(data.lookId) && corpId === user.corpId),
      '带看不存在',
    );
    const { look: told, ...parts } = describeLook(user, look);
    return ok({ data: { isMine: look.userId === user.userId, look: { ...told, status: statusOf(look) }, ...parts } });
  },

  '/look/get-out-look-watermark.json': ({ user }) => ok({ data: [`${user.userName} ${profile(user).deptName}`, now().slice(0, 16)] }),

  '/look/save-look.json': ({ data, user }) => {
    const cust = custOf(user, must(data.custId, '请选择带看客户'));
    const lookHouses: Look['lookHouses'] = must(data.lookHouses?.length && data.lookHouses, '请选择带看房源');
    for (const { houseBizType, houseId, content } of lookHouses) {
      must(String(content ?? '').trim(), '请填写带看内容');
      if (houseBizType === 2) houseOf(user, houseId);
    }
    const lookFiles: Look['lookFiles'] = data.lookFiles ?? [];
    must(lookFiles.length || !isOn(user.corpId, '带看照片须现场拍摄'), '照片或视频至少上传1个');
    const appointment = data.appointmentId && appointmentOf(user, data.appointmentId);
    const edited = data.lookId && lookToEdit(user, data.lookId);
    const { corpId, userId } = user;
    const { custId } = cust;
    const told = { corpId, userId, custId, lookDate: dashed(data.lookDate), lookTime: String(data.lookTime), lookFiles, lookHouses };
    const look = looks.add({ ...told, lookId: edited?.lookId });
    if (appointment) lookAppointments.update(appointment.appointmentId, { lookId: look.lookId });
    const apply = () => recordLook(user, look, cust);
    if (needsApproval(cust.bizType === 'buy' ? 'custBuyLook' : 'custFindRentLook')) {
      const auditData = describeLook(user, look);
      const bizType = lookCodes[cust.bizType];
      approvals.add({ corpId, bizType, bizId: look.lookId, status: 0, applyUserId: userId, createTime: now(), auditData, apply });
    } else apply();
    return ok({ data: { lookId: look.lookId } });
  },

  '/look-appointment/list-unlooked.json': ({ data, user }) => ok({ data: unlooked(user, data.custId).map(describeAppointment) }),

  '/lookAloneLog/add-look-alone-log.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const lookImg = must(data.lookImg && String(data.lookImg), '请上传空看图片');
    const houseLookAlone = {
      content: String(data.content ?? ''),
      lookDate: dashed(data.lookDate),
      lookTime: String(data.lookTime),
      lookImg,
    };
    changeHouse(user, house, 'LookAlone', {
      auditData: { house: houseRow(house), houseLookAlone },
      apply: () => void logHouse(user, house.houseId, '空看', houseLookAlone.content, houseLookAlone),
    });
    return ok();
  },

  '/house/list-recently-look-cust.json': ({ data, user }) => {
    const { houseId, houseImg, section, address, area, room, hall, price, priceUnit } = houseOf(user, data.houseId);
    const layout = room ? `${room}室${hall ?? 0}厅 ` : '';
    return ok({
      data: {
        house: { houseImg, title: section || address, subTitle: `${layout}${area}㎡ ${price}${priceUnit}` },
        lookCusts: lookedCusts(user, houseId),
      },
    });
  },
});
