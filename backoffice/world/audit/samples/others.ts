import { daysAgo } from '../../../frame/dates';
import { disks } from '../../estate/disks';
import { sectionOf } from '../../estate/sections';
import { jointSaleMembers } from '../../house/jointSaleMembers';
import { approvalOf } from '../../look/recording';
import { looks } from '../../look/looks';
import { custs } from '../../cust/custs';
import { demoBroker, filed } from './sample';

const mlsUser = {
  name: '宋知行',
  avatar: '/files/avatar/140.png',
  tel: '13900002468',
  corpName: '南山不动产',
  deptName: '滨江店',
  roleName: '经纪人',
  imgs: '/files/paper/agent.png,/files/paper/license.png',
};

/** A buyer's viewing that has passed, and that the customer has confirmed and rated. */
const passedLook = () =>
  looks
    .find(
      ({ corpId, custId, lookConfirm, lookRating }) =>
        corpId === 1 && custs.get(custId)?.bizType === 'buy' && !!lookConfirm && !!lookRating,
    )
    .slice(-1)
    .map((look) => ({ ...filed(approvalOf(look), look.userId, 1), createTime: look.createTime }));

/** What is filed outside this app: in the attendance mini program, at a computer, or by a broker of another company. */
export const otherSamples = () => [
  ...passedLook(),
  filed({ bizType: '01', bizId: 1, auditData: { subject: `${daysAgo(0).slice(5, 10)} 陪客户办理过户` } }, demoBroker, 1),
  filed({ bizType: '02', bizId: 1, auditData: { subject: '事假1天' } }, 4, 1),
  ...disks
    .all()
    .slice(0, 1)
    .map(({ sectionDiskId, sectionId }) =>
      filed({ bizType: '80', bizId: sectionDiskId, auditData: { sectionName: sectionOf(sectionId).sectionName } }, demoBroker, 1),
    ),
  filed(
    { bizType: '105', bizId: 0, auditData: { mlsUser }, apply: () => void jointSaleMembers.add({ ...mlsUser, corpId: 1, status: 1 }) },
    4,
  ),
];
