/** The blocks of the statistics home. The service sends the figures of a block under its label. */
export const blocks = [
  { label: '房源', icon: 'house', color: '#2292FF' },
  { label: '客源', icon: 'cust', color: '#13CBD5' },
  { label: '获客官网', icon: 'getcust', color: '#FF8504' },
  { label: '带看', icon: 'takelook', color: '#FF4D4D' },
  { label: '成交', icon: 'chengjiao', color: '#FC4B06' },
  { label: '考勤', icon: 'kaoqin', color: '#33DB74' },
  { label: '隐号拨打', icon: 'virtualTel', color: '#6236FF' },
];

export type Block = (typeof blocks)[number];
