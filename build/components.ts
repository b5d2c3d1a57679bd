/*
 * Lets templates use the app's own components without importing them: one part finds the file
 * behind a tag during the build, the other writes matching type declarations. Both search the same
 * folders, relative to the working directory.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import type { ComponentResolver } from 'unplugin-vue-components';

const folders = ['src/components', 'src/layout'];

/**
 * `\B` skips the capital at the start, so "FImage" becomes "f-image" and not "-f-image". `pascal`
 * turns it back.
 */
const kebab = (name: string) => name.replace(/\B[A-Z]/g, (letter) => `-${letter}`).toLowerCase();
const pascal = (tag: string) => tag.replace(/(?:^|-)(\w)/g, (_, letter: string) => letter.toUpperCase());

/** `<f-image>` is `src/components/f-image/index.vue`, `<l-empty>` is `src/layout/l-empty/index.vue`; no page registers them. */
export const ownComponents: ComponentResolver = {
  type: 'component',
  resolve(name) {
    const file = folders.map((folder) => `${folder}/${kebab(name)}/index.vue`).find((path) => existsSync(path));
    // The leading slash makes the path start at the project root. For a tag found in neither
    // folder the result is undefined.
    return file && `/${file}`;
  },
};

/** Tells the type check which tags exist. */
export function writeComponentTypes() {
  const tags = folders.flatMap((folder) =>
    readdirSync(folder)
      .filter((tag) => existsSync(`${folder}/${tag}/index.vue`))
      .map((tag) => `    ${pascal(tag)}: typeof import('../${folder}/${tag}/index.vue')['default'];`),
  );
  const text = `import 'vant';\n\ndeclare module 'vue' {\n  export interface GlobalComponents {\n${tags.join('\n')}\n  }\n}\n`;
  const file = '.generated/components.d.ts';
  mkdirSync('.generated', { recursive: true });
  // An unchanged file is left alone, so its modification time stays and tools that watch it do not
  // start again.
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}
