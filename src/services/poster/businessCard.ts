import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface CardData {
  userName?: string;
  tel?: string;
  corpName?: string;
  deptName?: string;
  /** Picture of the code that leads to the company's portal. */
  portalUrl?: string;
}

export const getCardData = form<ApiReply<CardData>>('/myCenter/get-personal-business-card-data.json');

/** The texts of a business card, each short enough for one line. */
export function cardTexts({ userName = '', tel = '', corpName, deptName }: CardData = {}) {
  const company = corpName || '-';
  const withDept = deptName ? `${company}·${deptName}` : company;
  return {
    name: userName.slice(0, 4) || '-',
    tel: tel.replace(/(\d{3})(\d{0,4})(\d{0,4})/, '$1 $2 $3') || '-',
    company: withDept.length > 16 ? company : withDept,
  };
}
