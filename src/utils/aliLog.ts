import { topRoute } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { uniqueName } from '@/platform/files';
import { send } from '@/platform/http';
import { getConfig } from './config';

interface UsageEvent {
  type: number;
  action: 'click' | 'share' | 'save' | 'submit' | (string & {});
  extJson?: object;
}

/** Settings of the log service; without an endpoint nothing is recorded. */
const endpoint = import.meta.env.VITE_LOG_ENDPOINT;
const sessionId = import.meta.env.VITE_LOG_SESSION_ID ?? '';

/** Records what a user did. The app does not wait for it, and the user sees nothing. */
export function $log({ type, action, extJson = {} }: UsageEvent) {
  const { user, corp } = useGlobal();
  if (!user.userId || !endpoint) return;
  const project = getConfig().env === 'prod' ? 'tarnwick-erp' : 'tarnwick-erp-test';
  const record = {
    sessionId,
    APIVersion: '0.6.0',
    extJson: JSON.stringify(extJson),
    action,
    type,
    corpId: corp.corpId,
    userId: user.userId,
    from: 7,
    page: topRoute() || 'pages/index/index',
    time: new Date().toLocaleString('sv-SE'),
    uuid: uniqueName(),
  };
  send({
    url: endpoint.replace('{project}', project) + '/logstores/portal_all_log/track',
    method: 'get',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    data: record,
  }).response.catch((error) => console.warn('点击日志', error));
}
