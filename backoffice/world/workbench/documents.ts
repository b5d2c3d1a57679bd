/*
 * Seeds the document table with four texts of company 1, written as short rows and widened to full
 * records when the table is filled. Two of them carry attachments; the checklist among these is
 * made in code and stored as an upload at that moment.
 */
import { daysAgo } from '../../frame/dates';
import { table } from '../../frame/table';
import { storeFile } from '../../frame/uploads';
import { sampleVideo } from '../house/sampleVideo';

/** A text that the company keeps for its staff. */
export interface CorpDocument {
  docId: number;
  corpId: number;
  title: string;
  /** Line breaks are "<br/>". */
  content: string;
  top: boolean;
  createUserId: number;
  createTime: string;
  docFiles: { fileName: string; url: string }[];
}

function checklist() {
  const name = '签约材料清单.csv';
  const bytes = Buffer.from('\ufeff材料,提供方\n身份证,双方\n不动产权证,业主\n购房资格证明,客户\n');
  return { fileName: name, url: `/files${storeFile({ name, type: 'text/csv', bytes }, '/doc')}` };
}

export const documents = table<CorpDocument>('docId', () => {
  // Creators are userIds of staff in company 1, matching the fixed corpId below. `days` is the age
  // of the text.
  const texts: [createUserId: number, days: number, title: string, lines: string[], files?: CorpDocument['docFiles']][] = [
    [
      1,
      90,
      '经纪人作业规范',
      ['一、新增房源当天完成首次跟进。', '二、带看结束后两小时内录入带看记录。', '三、联系业主和客户一律使用隐号拨打。'],
    ],
    [
      2,
      21,
      '实勘拍摄指南',
      ['拍摄前开灯、拉开窗帘，收起私人物品。', '每个房间横拍一张，视频从入户门开始，一镜到底。'],
      [
        { fileName: '样片.mp4', url: sampleVideo() },
        { fileName: '客厅.jpg', url: '/files/photo/living/3.jpg' },
        { fileName: '厨房.jpg', url: '/files/photo/kitchen/2.jpg' },
      ],
    ],
    [
      1,
      12,
      '二手房签约流程',
      ['核验产权 → 确认购房资格 → 签订合同 → 资金监管 → 过户交房。', '签约前请按附件逐项核对材料。'],
      [checklist()],
    ],
    [8, 3, '钥匙管理办法', ['收到钥匙当天登记编号并交门店保管。', '借出须登记，带看结束后当天归还。']],
  ];
  // Ids follow the order of the rows, from 1 to 4, and only the first row is pinned to the top. A
  // row without files gets an empty list.
  return texts.map(([createUserId, days, title, lines, docFiles = []], index) => ({
    docId: index + 1,
    corpId: 1,
    title,
    createUserId,
    docFiles,
    content: lines.join('<br/>'),
    top: index === 0,
    createTime: daysAgo(days),
  }));
});
