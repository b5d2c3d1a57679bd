import { readFile } from 'node:fs/promises';
import { basename } from 'node:path';

const folder = new URL('../documents/', import.meta.url);

const page = (text: string) => `<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width" />
  <title>${/<h1>(.*)<\/h1>/.exec(text)?.[1]}</title>
  <style>
    body { margin: 0; padding: 16px 22px 40px; color: #1c1d1f; font: 15px/1.8 system-ui, sans-serif; }
    h1 { margin: 0; font-size: 20px; }
    h2 { margin: 24px 0 4px; font-size: 16px; }
    p { margin: 8px 0; }
    small { color: #888; }
  </style>
${text}</html>
`;

/** A text page of the file host. It is found by its file name alone, in any folder; its text is in `documents/`. */
export const documentAt = async (path: string) =>
  path.endsWith('.html') ? readFile(new URL(encodeURIComponent(basename(path)), folder), 'utf8').then(page, () => undefined) : undefined;
