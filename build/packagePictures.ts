/*
 * Turns SVG sources into PNG pictures in two places: the development server draws one for each
 * request, and a build draws them all as assets. Both keep the path below the picture folder, so a
 * picture has the same address in both. Requests without a matching source go on to the next
 * handler.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import type { Plugin } from 'vite';
import { renderPicture } from './pictures.ts';

const folder = 'pictures/static';

/**
 * For example, /static/tabs/home.png leads to pictures/static/tabs/home.svg.
 */
const sourceOf = (address: string) => `${folder}${address.replace(/^\/static/, '').replace(/\.\w+$/, '.svg')}`;

/** The app package's own pictures are drawn as SVG and asked for as `/static/….png`. */
export function packagePictures(): Plugin {
  return {
    name: 'package-pictures',
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const address = (request.url ?? '').split('?')[0]!;
        if (!address.startsWith('/static/') || !existsSync(sourceOf(address))) return next();
        response.setHeader('content-type', 'image/png');
        response.end(renderPicture(readFileSync(sourceOf(address), 'utf8')));
      });
    },
    generateBundle() {
      if (!existsSync(folder)) return;
      for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((name) => name.endsWith('.svg'))) {
        this.emitFile({
          type: 'asset',
          fileName: `static/${file.replaceAll('\\', '/').replace(/\.svg$/, '.png')}`,
          source: renderPicture(readFileSync(`${folder}/${file}`, 'utf8')),
        });
      }
    },
  };
}
