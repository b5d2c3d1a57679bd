import { onTestFinished } from 'vitest';
import { formText } from '../src/platform/formText';
import { dropNulls } from '../src/utils/replies';
import { loadEndpoints } from './frame/load';
import { createBackOffice, type BackOfficeOptions } from './server';
import { demoPassword } from './world/staff/staff';

/** The service in this process, and a client that keeps its session as the app does. */
export async function startBackOffice(options: BackOfficeOptions = {}) {
  const app = await createBackOffice({ quiet: true, ...options });
  onTestFinished(() => app.close());
  const table = await loadEndpoints();

  function client() {
    const kept: Record<string, string> = { 'x-app-cookie': '' };

    /** Sends fields as a form or as JSON, whichever the endpoint takes; bytes go as they are. */
    async function post(path: string, data: object = {}, headers: Record<string, string> = {}) {
      const [type, encode] = table[path.split('?')[0]!]?.json ? ['json', JSON.stringify] : ['x-www-form-urlencoded', formText];
      const sent = { 'content-type': `application/${type}`, ...kept, ...headers };
      const reply = await app.inject({
        method: 'POST',
        url: `/api${path}`,
        payload: Buffer.isBuffer(data) ? data : encode(data),
        headers: sent,
      });
      const cookie = reply.headers['x-app-set-cookie'];
      if (cookie) kept['x-app-cookie'] = String(cookie).split(';')[0]!;
      return reply;
    }

    /** The reply as the app reads it: `null` counts as absent. */
    async function call(path: string, data?: object) {
      const reply = await post(path, data);
      return reply.body && dropNulls(reply.json());
    }

    async function signIn(tel: string) {
      const { data } = await call('/applogin/login-by-tel.json', { tel, password: demoPassword });
      const reply = await call('/applogin/login-user.json', { preToken: data.preToken, userId: data.users[0].userId });
      kept.authorization = reply.data.appLoginToken;
      return reply;
    }

    return { post, call, signIn, kept };
  }

  return { app, client };
}

/** Calls the service as one of the demo users, by telephone number. */
export async function signedIn(tel: string) {
  const { client } = await startBackOffice();
  const { call, signIn } = client();
  await signIn(tel);
  return call;
}
