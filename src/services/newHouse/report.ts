import type { Tag } from '@/utils/tags';

/** A customer who was reported to a new-house project. The customer's log has the same data. */
export interface ReportFacts {
  status?: number | string;
  reportUserName?: string;
  custName?: string;
  tel?: string;
  /** 1 male. */
  sex?: number;
  visitNum?: number;
  visitTimeString?: string;
}

export interface Report extends ReportFacts {
  reportId: number;
  createTimeString?: string;
  houseNew?: { houseId: number; img?: string; section?: string };
  /** The last review, with the reason of a refusal. */
  auditUserName?: string;
  auditReason?: string;
  /** It waits for a review that the user may give. */
  canAudit?: boolean;
}

const stages: Record<string, Tag | undefined> = {
  '-2': { text: '报备审核中', tone: 'warning' },
  1: { text: '报备成功', tone: 'accent' },
  '-1': { text: '报备失败', tone: 'danger' },
  6: { text: '到访审核中', tone: 'warning' },
  2: { text: '已到访', tone: 'accent' },
  3: { text: '已认筹', tone: 'success' },
  4: { text: '已认购', tone: 'success' },
  5: { text: '已成交', tone: 'success' },
  0: { text: '无效', tone: 'muted' },
};

export const stageOf = ({ status }: ReportFacts = {}) => stages[String(status)];

/** By their labels. */
export const reportFacts = ({ custName, tel, sex, visitNum, visitTimeString = '' }: ReportFacts = {}) => ({
  姓名: custName || '暂无',
  电话: tel || '暂无',
  性别: sex === 1 ? '男' : '女',
  人数: visitNum || '暂无',
  预计到访: visitTimeString,
});
