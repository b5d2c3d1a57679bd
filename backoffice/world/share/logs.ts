import { table } from '../../frame/table';

/** Shared content other than listings: "房单", "资讯", "获客海报", "榜单". */
interface ShareLog {
  id: number;
  type: string;
  shareUserId: number;
  title?: string;
  bizId?: string;
  /** Its picture. */
  url?: string;
  description?: string;
  createTime: string;
}

export const shareLogs = table<ShareLog>('id');
