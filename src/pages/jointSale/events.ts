/*
 * The detail page gets a member and answers with one too.
 */
import type { JointSaleMember } from '@/services/jointSale/api';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/jointSale/detail/index': { gets: { initData: JointSaleMember }; answers: { update: JointSaleMember } };
  }
}
