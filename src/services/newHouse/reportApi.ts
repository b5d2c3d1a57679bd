/*
 * Reports customers to new-house projects, reads the reports back and sends the verdicts on them.
 * Both writes go through `changing` with 'report' and 'cust', the reads do not.
 */
import type { Paging } from '@/composables/pagedList';
import { form, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { Report } from './report';

export interface NewReport {
  custId?: Id;
  houseId?: Id;
  /** 1 male, 2 female. */
  sex?: number;
  /**
   * Text here, while ReportFacts has a number.
   */
  visitNum: string;
  /** "2026-01-31 14:30". */
  visitTime: string;
}

/**
 * The stage goes along with the verdict, so the request tells what is judged: -2 is the report
 * itself, 6 the visit.
 */
interface Review {
  reportId: Id;
  /** The stage that the reviewer has seen. */
  status: Report['status'];
  pass: boolean;
  reason?: string;
}

/** 1 the user's own reports, 2 those they manage. */
export type ReportView = 1 | 2;

export const reportApi = {
  addReport: changing(['report', 'cust'], form<ApiReply, NewReport>('/houseNewReport/add.json')),
  listReports: form<ApiReply<{ records?: Report[] }> & { canManage?: boolean }, Paging & { type: ReportView }>('/houseNewReport/list.json'),
  getReport: form<ApiReply<Report>, { reportId: Id }>('/houseNewReport/detail.json'),
  auditReport: changing(['report', 'cust'], form<ApiReply, Review>('/houseNewReport/audit.json')),
};
