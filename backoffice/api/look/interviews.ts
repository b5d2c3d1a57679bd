/*
 * Writes face-to-face meetings as 面访 entries. Both routes first resolve `bizId` on behalf of the
 * calling user, then pass the matching log function to one shared writer.
 */
import { endpoints, json, must, ok, type Call } from '../../frame/endpoints';
import { listOf } from '../../frame/query';
import { custOf } from '../../world/cust/custs';
import { logCust } from '../../world/cust/logs';
import { houseOf } from '../../world/house/changes';
import { logHouse } from '../../world/house/logs';
import { namesOf, whenIn } from '../../world/look/looks';

function interview({ data, user }: Call, log: typeof logCust | typeof logHouse, id: number) {
  // The content is checked while the arguments are built, so blank text is refused before anything
  // is logged. Images may come as one string or as a list: ['a.jpg', 'b.jpg'] becomes
  // 'a.jpg,b.jpg'.
  log(user, id, '面访', must(String(data.content ?? '').trim(), '请填写面访内容'), {
    ...whenIn(data),
    lookImg: [data.lookImg ?? []].flat().join(),
    accompanyUserName: namesOf(user, listOf(data.accompanyUserId).join()),
  });
  return ok();
}

/** Meetings face to face with an owner or a customer: each is an entry of their log. */
export default endpoints({
  '/lookInterview/addHouseOwnerInterview.json': json((call) => interview(call, logHouse, houseOf(call.user, call.data.bizId).houseId)),

  '/lookInterview/addCustInterview.json': json((call) => interview(call, logCust, custOf(call.user, call.data.bizId).custId)),
});
