import { $shareFriendsLog, $shareLog } from '@/app/helpers';
import type { Id } from '@/utils/api';
import { optional } from '@/utils/replies';
import type { Article } from './articles';
import { batchCover, type HouseBatch } from './houseBatchShare';

/* Every share is reported to the service, but the app never waits for the reply. */

/** A listing, or with the business type "new" a project. */
export interface Subject {
  houseId: Id;
  bizType?: string;
}

export const recordHouseShare = ({ houseId, bizType }: Subject, from: string, shareFrom = from) =>
  void optional($shareLog({ houseId, type: bizType === 'new' ? '新房' : '二手房', from, shareFrom }));

export function recordBatchShare(batch?: HouseBatch) {
  if (!batch?.shareId) return;
  $shareFriendsLog({ from: 'app', type: '房单', title: batch.title, modifyTime: '', bizId: batch.shareId, url: batchCover(batch) });
}

export function recordArticleShare(articleId: Id | undefined, { title, description, preview }: Article) {
  if (articleId) $shareFriendsLog({ from: 'app', type: '资讯', title, content: description, bizId: articleId, url: preview });
}
