/*
 * Validates the rows of the receivables and progress-step editors. Both checks give
 * `firstRowError` a function that returns a row's first problem, so the user sees one message at a
 * time, for the topmost faulty row.
 */
import { isDecimal } from '@/services/contract/amounts';
import { incomeName, incomeTypeName } from '@/services/contract/incomeTypes';
import type { ProgressStep, Receivable } from '@/services/contract/money';
import { isEmpty } from '@/utils/emptiness';

/** The error of the first row that has one; rows are numbered from 1. */
export const firstRowError = <Row>(rows: Row[], errorOf: (row: Row, number: number) => string | undefined) =>
  rows.map((row, position) => errorOf(row, position + 1)).find(Boolean);

export const repeated = '每个科目每个来源只允许有1条应收，请检查是否重复了！';

export const receivablesError = (rows: Receivable[]) =>
  firstRowError(rows, (row, number) => {
    if (!incomeTypeName(row.incomeType)) return `请选择应收款项${number}科目`;
    if (!row.incomeSrc) return `请选择应收款项${number}来源`;
    if (isEmpty(row.amount)) return `请输入应收款项${number}金额`;
    if (!isDecimal(row.amount)) return `支付金额${number}必须是数字`;
    if ((row.remark ?? '').length > 20) return `备注${number}须在20字以内`;
    // Only the rows above are compared, so of two rows with the same subject and source the lower
    // one is reported.
    return rows
      .slice(0, number - 1)
      .map(incomeName)
      .includes(incomeName(row))
      ? repeated
      : undefined;
  });

export const stepsError = (steps: ProgressStep[]) =>
  firstRowError(steps, ({ stepName, transType, endDate, days }, number) => {
    if (!stepName) return `请填写第${number}步，步骤名`;
    // Type 2 is planned by a number of days, which must be above zero; other types need an end
    // date.
    return (transType === 2 ? Number(days) > 0 : endDate) ? undefined : `请填写第${number}步，计划完成时间`;
  });
