/*
 * Plays a person who scans a broker's code and leaves a request. One form serves owners and
 * seekers alike, and `run` stores its single place under the member that suits the kind.
 */
import { must, type Texts } from '../frame/endpoints';
import { plays } from '../frame/plays';
import { wantKinds, wants, type Want } from '../world/gain/wants';
import { staff } from '../world/staff/staff';

export default plays({
  wantIsLeft: {
    title: '有人扫码留下委托',
    fields: {
      userId: {
        label: '经纪人',
        options: () => staff.find(({ corpId }) => corpId === 1).map(({ userId, userName }) => [userId, userName]),
      },
      kind: { label: '类型', options: () => Object.entries(wantKinds) },
      name: { label: '称呼', value: '何女士' },
      tel: { label: '电话', value: '13700009999' },
      place: { label: '小区或区域', value: '武林' },
      price: { label: '价格', value: 320 },
    },
    run({
      userId,
      kind,
      name,
      tel,
      place,
      price,
    }: Texts<'name' | 'tel' | 'place'> & { userId: number; kind: Want['bizType']; price: number }) {
      // For an owner, "武林" is stored as `section`. For a seeker it becomes `zone`, and the rooms
      // are fixed at "2,3" because the form does not ask for them.
      const isOwner = kind === 'wantSell' || kind === 'wantRent';
      wants.add({
        userId,
        bizType: kind,
        name,
        tel: must(tel, '请输入电话'),
        price,
        ...(isOwner ? { section: place } : { zone: place, rooms: '2,3' }),
      });
      return '已提交';
    },
  },
});
