import { readFile } from 'node:fs/promises';
import type { FastifyInstance } from 'fastify';
import { renderSVG } from 'uqr';
import { createCipher, localMark, localPassPhrase } from '../../src/utils/debug/cipher';
import { msgTypeMap } from '../../src/services/message/messageCatalog';
import { sendMessage } from '../world/message/messages';
import { releases, type Release } from '../world/system/releases';
import { demoAccounts, staff } from '../world/staff/staff';
import { outage } from './outage';

const page = new URL('desk.html', import.meta.url);

const { VITE_DEBUG_PASS_PHRASE: passPhrase, VITE_DEBUG_MARK: mark } = process.env;

/** What a scan of it unlocks the app's debug console with. */
const unlockText = () => createCipher(passPhrase || localPassPhrase).encrypt(`${mark || localMark}${Date.now()}`);

interface Pushed {
  userId: number;
  msgType: number;
  content: string;
  bizId: string;
  tapped: boolean;
}

/** The operator's desk at /desk: what happens to the app from outside, to be tried by hand. */
export async function desk(app: FastifyInstance) {
  app.get('/desk', async (_request, reply) => reply.type('text/html; charset=utf-8').send(await readFile(page)));

  app.get('/desk/state', async () => ({
    users: demoAccounts.map(({ tel, who }) => ({ userId: staff.first((account) => account.tel === tel)!.userId, who })),
    messageTypes: Object.entries(msgTypeMap).map(([code, type]) => ({ code, title: `${type!.messageMain}：${type!.messageType}` })),
    silentHost: outage.silentHost,
    unlockText: unlockText(),
  }));
  app.get('/desk/unlock.svg', async (_request, reply) => reply.type('image/svg+xml').send(renderSVG(unlockText())));

  app.post<{ Body: Pushed }>('/desk/push', async ({ body: { userId, tapped, ...message } }) => ({
    reached: sendMessage(staff.get(userId)!, message, tapped ? 'pushTapped' : undefined),
  }));
  app.post<{ Body: Omit<Release, 'id'> }>('/desk/release', async ({ body }) => releases.add(body));
  app.post<{ Body: typeof outage }>('/desk/outage', async ({ body }) => Object.assign(outage, body));
}
