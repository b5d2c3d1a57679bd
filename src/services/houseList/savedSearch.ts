import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

interface SavedSearch {
  id: number;
  name?: string;
  /** The condition as JSON. */
  content?: string;
}

/** The spelling mistakes in the paths are the service's own. */
export const savedSearchApi = {
  listSearch: form<ApiReply<SavedSearch[]>, [type: string]>('/fast-serach/list.json', 'type'),
  saveSearch: form<ApiReply, [type: string, name: string, content: string]>('/fast-serach/save.json', 'type', 'name', 'content'),
  deleteSearch: form<ApiReply, [id: number]>('/fast-serach/remove.json', 'id'),
};
