import { networkInterfaces } from 'node:os';
import { demoAccounts, demoPassword } from './world/staff/staff';
import { createBackOffice } from './server';

const port = Number(process.env.PORT ?? 8088);
const host = process.env.HOST || '127.0.0.1';
/** Hot reload needs a port of its own. It depends on the server's port, so that several servers can run at once. */
const hotPort = process.env.HOT === '0' ? undefined : port + (port < 50_000 ? 10_000 : -10_000);
const app = await createBackOffice({ dev: process.env.DEV === '1' ? { hotPort } : undefined, serviceUrl: process.env.BACKOFFICE_URL });
await app.listen({ port, host }).catch((error: NodeJS.ErrnoException) => {
  console.error(error.code === 'EADDRINUSE' ? `Port ${port} is in use. Choose another: PORT=${port + 1}` : error.message);
  process.exit(1);
});

const { port: listening } = app.server.address() as { port: number };
// If the server is open to the network, its address there is printed too: a phone needs it.
const isOpen = host === '0.0.0.0' || host === '::';
const inNetwork = Object.values(networkInterfaces()).flatMap((addresses = []) =>
  addresses.filter(({ family, internal }) => family === 'IPv4' && !internal).map(({ address }) => address),
);
const hostNames = ['localhost', ...(isOpen ? inNetwork : [])];
console.log(`\n${hostNames.map((name) => `  http://${name}:${listening}`).join('\n')}\n`);
if (!process.env.BACKOFFICE_URL) {
  for (const { tel, who } of demoAccounts) console.log(`  ${tel}  ${who}`);
  console.log(`  Password of all: ${demoPassword}\n`);
  console.log(`  Pushes, new versions, a silent host: http://localhost:${listening}/desk\n`);
}

for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => app.close().then(() => process.exit()));
