/*
 * Answers the paged list of viewings, the most recently created first. Whether a viewing is a
 * first or a repeated one is not stored but worked out from the other viewings on each call. The
 * rows and the stage filter share that calculation, so they agree with each other.
 */
import { endpoints, ok } from '../../frame/endpoints';
import { textOf, type Filters } from '../../frame/query';
import { custs } from '../../world/cust/custs';
import { inShort, isSameHome } from '../../world/look/homes';
import { pageOfMeetings } from '../../world/look/lists';
import { looks, statusOf, type Look } from '../../world/look/looks';

/**
 * The id settles ties of date and creation time, so two different viewings never compare as equal,
 * and a viewing is not earlier than itself.
 */
const inOrder = (one: Look, other: Look) =>
  one.lookDate.localeCompare(other.lookDate) || one.createTime.localeCompare(other.createTime) || one.lookId - other.lookId;

/** Whether this is the customer's first viewing, and whether it shows a home again. Only viewings in effect count. */
function stageOf(look: Look) {
  // If a home was shown on 03-01 and again on 03-04, the later viewing is not the first and is a
  // repeat. Were the earlier one not in effect, the later would count as the first.
  const earlier = looks.find((other) => other.custId === look.custId && inOrder(other, look) < 0 && statusOf(other) === 1);
  const seen = earlier.flatMap(({ lookHouses }) => lookHouses);
  return { firstLook: !earlier.length, repeatLook: look.lookHouses.some((shown) => seen.some((before) => isSameHome(before, shown))) };
}

/**
 * The stages overlap: 复看 needs an earlier viewing, so whatever matches it matches 二看 too.
 */
const stages: Record<string, (stage: ReturnType<typeof stageOf>) => boolean> = {
  一看: ({ firstLook }) => firstLook,
  二看: ({ firstLook }) => !firstLook,
  复看: ({ repeatLook }) => repeatLook,
};

const filters: Filters<Look> = {
  // An unknown stage has no function here and therefore matches nothing.
  stage: (asked) => (look) => statusOf(look) === 1 && stages[textOf(asked)]?.(stageOf(look)),
  // One filter covers two independent properties. A viewing that is confirmed but not rated is
  // found under both 已确认 and 未评价.
  status: (asked) => (look) => [look.lookConfirm ? '已确认' : '未确认', look.lookRating ? '已评价' : '未评价'].includes(textOf(asked)),
  createDateBegin: (day: string) => (look) => look.createTime.slice(0, 10) >= day,
  createDateEnd: (day: string) => (look) => look.createTime.slice(0, 10) <= day,
};

export default endpoints({
  '/look/page.json': ({ data, user }) => {
    // `confirmId` and `ratingId` hold the viewing's own id, and only once there is a confirmation
    // or a rating.
    const rowOf = (look: Look) => ({
      lookId: look.lookId,
      custName: custs.get(look.custId)!.custName,
      houseDescription: inShort(user, look.lookHouses),
      lookDate: look.lookDate.replaceAll('-', '/'),
      lookTime: look.lookTime,
      status: statusOf(look),
      ...stageOf(look),
      confirmId: look.lookConfirm && look.lookId,
      ratingId: look.lookRating && look.lookId,
    });
    const newestFirst = looks.all().sort((one, other) => other.createTime.localeCompare(one.createTime) || other.lookId - one.lookId);
    return ok({ data: pageOfMeetings(user, data, newestFirst, filters, rowOf) });
  },
});
