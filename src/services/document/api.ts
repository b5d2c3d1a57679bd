import type { Paging } from '@/composables/pagedList';
import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

interface ListedDocument {
  docId: number;
  title?: string;
  top?: boolean;
  createUserName?: string;
  createDeptName?: string;
  createTimeString?: string;
}

interface DocumentDetail {
  doc?: { title?: string; content?: string };
  docFiles?: { fileName?: string; url?: string }[];
}

/** The code with which a deleted document is refused. */
export const documentGone = 99;

/** The company's documents; they are written on the desktop client. */
export const documentApi = {
  getDocumentList: form<ApiReply<{ records?: ListedDocument[] }>, Paging>('/doc/page.json'),
  getDocumentDetail: form<ApiReply<DocumentDetail>, { docId: Id }>('/doc/detail.json'),
  deleteDocument: form<ApiReply, { docId: Id }>('/doc/remove.json'),
};
