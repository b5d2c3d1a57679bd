import { readFile } from 'node:fs/promises';
import type { FastifyInstance } from 'fastify';
import { renderSVG } from 'uqr';
import { createCipher, localMark, localPassPhrase } from '../../src/utils/debug/cipher';
import { ok, refuse, Refusal, type Fields } from './endpoints';
import { loadFolder } from './load';
import { formOf, play, type Play } from './plays';

const page = new URL('desk.html', import.meta.url);

const { VITE_DEBUG_PASS_PHRASE: passPhrase, VITE_DEBUG_MARK: mark } = process.env;

/** The text of the QR code that unlocks the app's debug console. */
const unlockText = () => createCipher(passPhrase || localPassPhrase).encrypt(`${mark || localMark}${Date.now()}`);

/** The page /desk, where you can try by hand what happens outside the app. Each file in desk/ adds its plays. */
export async function desk(app: FastifyInstance, { lenient }: { lenient: boolean }) {
  const found = Object.entries(await loadFolder<Play>('desk', lenient));

  app.get('/desk', async (_request, reply) => reply.type('text/html; charset=utf-8').send(await readFile(page)));
  app.get('/desk/state', async () => ({
    plays: found.map(([name, offered]) => ({ name, title: offered.title, fields: formOf(offered) })),
    unlockText: unlockText(),
  }));
  app.get('/desk/unlock.svg', async (_request, reply) => reply.type('image/svg+xml').send(renderSVG(unlockText())));

  for (const [name, offered] of found)
    app.post<{ Body?: Fields }>(`/desk/${name}`, async ({ body }) => {
      try {
        return ok({ msg: await play(offered, body) });
      } catch (error) {
        if (error instanceof Refusal) return refuse(error.message);
        throw error;
      }
    });
}
