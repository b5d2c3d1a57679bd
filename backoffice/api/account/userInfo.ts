/*
 * Gathers what the app shows about the signed-in user, read afresh from the company, staff, rights
 * and approval records on each call. The main handler joins user, company, city and portal state
 * in one answer, and the smaller ones return single parts of it or counts for the workbench.
 * Nothing here changes a record.
 */
import { endpoints, ok } from '../../frame/endpoints';
import { approvalSettings, approvalsFor } from '../../world/audit/approvals';
import { openTasksOf } from '../../world/audit/tasks';
import { cityOf, corps } from '../../world/corp/corps';
import { hasPortal } from '../../world/gain/portal';
import { authOf } from '../../world/staff/rights';
import { profile } from '../../world/staff/staff';

/**
 * Shared by the start-up data and by the separate init call, so that both give the app the same
 * state.
 */
const wxGetCust = { init: true, openStatus: 1 };

/** What the app loads of the signed-in user when it starts, and again on its tab pages. */
export default endpoints({
  '/user/get-app-user-info.json': ({ user }) => {
    // Relies on a signed-in user's company still existing; closing a company marks its accounts as
    // having left.
    const corp = corps.get(user.corpId)!;
    // The overprint text joins the name and the last four digits of the phone number, so
    // 13800000003 adds 0003. The three portal flags come from one and the same test.
    return ok({
      data: {
        corp,
        city: cityOf(corp),
        user: profile(user),
        setting: {
          watermarkInfo: {
            isPic: false,
            vipWatermark: corp.corpName,
            watermarkPosition: '居中',
            watermarkSize: 30,
            watermarkTransparent: 30,
          },
        },
        portal: { portalOpen: hasPortal(user), anyPortalOpen: hasPortal(user), xcxPortalAuth: hasPortal(user) },
        wxGetCust,
        dataOverprint: `${user.userName}${user.tel.slice(-4)}`,
        guideStatus: corp.guideStatus,
        iconId: corp.iconId,
      },
    });
  },

  '/user/get-current-user-with-auth.json': ({ user }) => ok({ data: authOf(user) }),

  '/audit/list-progress-ref.json': () => ok({ data: approvalSettings() }),

  '/user/check-password-safety.json': ({ user }) => ok({ data: { isSafe: user.isSafe } }),

  '/portal/get-portal-xcx-origin-id.json': () => ok({ data: 'gh_demo0portal' }),

  '/user/get-crm-user-info.json': () => ok({ name: '孙听雨', tel: '4000000000' }),

  '/wx-get-cust/init.json': () => ok({ data: wxGetCust }),

  '/config/message-accept-init.json': ({ user }) => ok({ data: user.accepts }),

  '/user/workbench-init.json': ({ user }) =>
    ok({ data: { pendingCount: openTasksOf(user).length, auditCount: approvalsFor(user).length } }),
});
