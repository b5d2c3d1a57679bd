/*
 * Saves viewings with customers and visits made alone, and lists who recently saw a listing. A
 * saved viewing is stored at once, but its effects on the listings, a higher count and a log
 * entry, sit in a separate step. That step runs immediately or is stored with an approval,
 * depending on the kind of customer. The approval also gets a description for the reviewer, built
 * when the viewing is saved.
 */
import { now } from '../frame/dates';
import { endpoints, must, ok } from '../frame/endpoints';
import { approvals, needsApproval } from '../world/approvals';
import { changeHouse, houseOf } from '../world/changes';
import { isOn } from '../world/configs';
import { custs, type Cust } from '../world/custs';
import { logHouse } from '../world/houseLogs';
import { houseRow } from '../world/houseRows';
import { houses } from '../world/houses';
import { lookedCusts, looks, type Look } from '../world/looks';
import { newHouses } from '../world/newHouses';
import { colleaguesNamed, profile, staff, type Staff } from '../world/staff';

/**
 * Accepts 2026/03/04 as well as 2026-03-04 and returns the dashed form, so that stored dates can
 * be compared as text.
 */
const dashed = (date: unknown) => must(/^\d{4}[-/]\d\d[-/]\d\d$/.test(String(date)) && String(date), '请选择带看日期').replaceAll('/', '-');

/**
 * Picks the addresses of one kind of file. The log below takes type 1 as its images and type 2 as
 * its videos.
 */
const urls = ({ lookFiles }: Look, type: number) => lookFiles.filter((file) => file.type === type).map(({ url }) => url);

/**
 * Turns a comma-separated list of ids into a comma-separated list of names. The lookup relies on
 * `colleaguesNamed` returning only ids that the staff table holds.
 */
const namesOf = (user: Staff, userIds: string) =>
  colleaguesNamed(user, userIds)
    .map((userId) => staff.get(userId)!.userName)
    .join(',');

/** Every second-hand listing that was shown tells of it. */
function recordLook(user: Staff, look: Look, { custId, custName, remark }: Cust) {
  const { lookDate, lookTime } = look;
  // Homes of another `houseBizType` are passed over: they get neither a count nor a log entry.
  for (const { houseId, content, accompanyUserId } of look.lookHouses.filter(({ houseBizType }) => houseBizType === 2)) {
    // The listing is read now and not when the viewing is saved, because an approval may lie
    // between. The count is therefore raised from its current value.
    const house = houseOf(user, houseId);
    // A listing without a count starts from 0, so its first viewing makes it 1.
    houses.update(house.houseId, { lookCount: (house.lookCount ?? 0) + 1 });
    // Images are joined into one string, while videos stay a list.
    const media = { lookImg: urls(look, 1).join(','), lookVideo: urls(look, 2) };
    const accompanyUserName = namesOf(user, accompanyUserId);
    logHouse(user, house.houseId, '带看', content, { custId, custName, remark, lookDate, lookTime, ...media, accompanyUserName });
  }
}

/** What a reviewer sees of a viewing. */
const lookToReview = (user: Staff, { lookDate, lookTime, lookFiles, lookHouses }: Look, cust: Cust) => ({
  cust,
  lookFiles,
  lookHouses: lookHouses.map(({ houseId, houseBizType, content, accompanyUserId }) => ({
    ...{ houseBizType, content, lookDate, lookTime },
    accompanyUserName: namesOf(user, accompanyUserId),
    ...(houseBizType === 2 ? { house: houseRow(houseOf(user, houseId)) } : { houseNew: newHouses.get(houseId) }),
  })),
});

/** Viewings: with a customer, and of a listing alone. */
export default endpoints({
  '/look/get-look-init-data.json': ({ user }) => ok({ data: { config: { onSiteLook: isOn(user.corpId, '带看照片须现场拍摄') } } }),

  '/look/get-out-look-watermark.json': ({ user }) => ok({ data: [`${user.userName} ${profile(user).deptName}`, now().slice(0, 16)] }),

  '/look/save-look.json': ({ data, user }) => {
    // The customer must belong to the user's company. One from another company gives the same
    // message as none at all.
    const cust = must(
      custs.first(({ custId, corpId }) => custId === Number(data.custId) && corpId === user.corpId),
      '请选择带看客户',
    );
    const lookHouses: Look['lookHouses'] = must(data.lookHouses?.length && data.lookHouses, '请选择带看房源');
    // Each home is checked before the viewing is added, so a faulty second home leaves nothing
    // half saved.
    for (const { houseBizType, houseId, content } of lookHouses) {
      must(String(content ?? '').trim(), '请填写带看内容');
      // Called only for its check; the listing it returns isn't needed yet.
      if (houseBizType === 2) houseOf(user, houseId);
    }
    const lookFiles: Look['lookFiles'] = data.lookFiles ?? [];
    must(lookFiles.length || !isOn(user.corpId, '带看照片须现场拍摄'), '照片或视频至少上传1个');
    const { corpId, userId } = user;
    const look = looks.add({ corpId, userId, custId: cust.custId, lookDate: dashed(data.lookDate), lookTime: String(data.lookTime), lookFiles, lookHouses });
    // Holds on to the viewing and the customer, so that the same step can run now or be kept with
    // an approval.
    const apply = () => recordLook(user, look, cust);
    // The name of the setting and the approval's type are picked as a pair and must stay matched:
    // a buyer gives 'custBuyLook' with '83', anyone else 'custFindRentLook' with '86'.
    const [operation, bizType] = cust.bizType === 'buy' ? ['custBuyLook', '83'] : ['custFindRentLook', '86'];
    if (needsApproval(operation)) {
      const auditData = lookToReview(user, look, cust);
      // Here `apply` is stored and not called, so the listing's count and log stay as they are for
      // now.
      approvals.add({ corpId, bizType, bizId: look.lookId, status: 0, applyUserId: userId, createTime: now(), auditData, apply });
    } else apply();
    return ok({ data: { lookId: look.lookId } });
  },

  '/lookAloneLog/add-look-alone-log.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const lookImg = must(data.lookImg && String(data.lookImg), '请上传空看图片');
    // One object serves twice, as what the reviewer sees and as the details of the log entry, so
    // the two can't differ.
    const houseLookAlone = { content: String(data.content ?? ''), lookDate: dashed(data.lookDate), lookTime: String(data.lookTime), lookImg };
    // The entry is written only when `apply` is run, which is left to `changeHouse`.
    changeHouse(user, house, 'LookAlone', {
      auditData: { house: houseRow(house), houseLookAlone },
      apply: () => void logHouse(user, house.houseId, '空看', houseLookAlone.content, houseLookAlone),
    });
    return ok();
  },

  '/house/list-recently-look-cust.json': ({ data, user }) => {
    const { houseId, houseImg, section, address, area, room, hall, price, priceUnit } = houseOf(user, data.houseId);
    // A missing hall count is shown as 0, as in '2室0厅 '. Without a room count the subtitle begins
    // with the area.
    const layout = room ? `${room}室${hall ?? 0}厅 ` : '';
    return ok({
      data: {
        house: { houseImg, title: section || address, subTitle: `${layout}${area}㎡ ${price}${priceUnit}` },
        lookCusts: lookedCusts(user, houseId),
      },
    });
  },
});
