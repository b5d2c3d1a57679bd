// @vitest-environment node
import { readdirSync, readFileSync } from 'node:fs';
import type { ElementNode, TemplateChildNode } from '@vue/compiler-core';
import { expect, test } from 'vitest';
import { parse } from 'vue/compiler-sfc';
import { readIcons } from './icons.ts';

/** Names that the type check does not see: icons, style variables, classes and slots. */
interface Source {
  file: string;
  text: string;
  /**
   * The whole text of a CSS file, the joined style blocks of a Vue file, and empty for TypeScript.
   */
  styles: string;
  elements: { element: ElementNode; parent: string }[];
}

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .map((file) => file.replaceAll('\\', '/'))
  .filter((file) => /(?<!\.test)\.(vue|css|ts)$/.test(file))
  .map((file): Source => {
    const text = readFileSync(`src/${file}`, 'utf8');
    if (!file.endsWith('.vue')) return { file, text, styles: file.endsWith('.css') ? text : '', elements: [] };
    const { styles, template } = parse(text).descriptor;
    return { file, text, styles: styles.map(({ content }) => content).join('\n'), elements: elementsOf(template?.ast?.children) };
  });

/** All elements of a template, each with the tag that it lies in. */
function elementsOf(nodes: TemplateChildNode[] = [], parent = ''): Source['elements'] {
  return nodes.flatMap((element) => {
    if (!('tag' in element)) return [];
    return [{ element, parent }, ...elementsOf(element.children, element.tag)];
  });
}

/** The value of an attribute that is a fixed text. */
const attribute = ({ props }: ElementNode, name: string) =>
  props.flatMap((prop) => ('value' in prop && prop.name === name ? [prop.value?.content ?? ''] : []))[0];

const icons = readIcons();
/**
 * The pattern needs the global flag, or matchAll throws, and its first group must hold the name.
 */
const declared = (pattern: RegExp, text: (source: Source) => string) =>
  new Set(sources.flatMap((source) => [...text(source).matchAll(pattern)].map(([, name]) => name!)));

test('every icon that is named has a glyph', () => {
  // The name may follow other classes in the same quotes, as iconhome does in 'big iconhome'. A
  // letter or digit must come directly after "icon", so icon-size is no match.
  const named = /(["'`])(?:[\w -]* )?(icon[a-z0-9][\w-]*)(?= |\1)/g;
  const unknown = sources
    .filter(({ file }) => /^(components|layout|pages|services|modules|app)\//.test(file))
    .flatMap(({ file, text }) => [...text.matchAll(named)].map(([, , name]) => ({ file, name: name! })))
    .filter(({ name }) => !icons.has(name) && name !== 'iconfont');
  expect(unknown).toEqual([]);
});

test('every style variable that is used has a value', () => {
  // The whole text counts, not only styles: --x: 1px, '--x': value, ['--x']: value and
  // setProperty('--x', value) all match. So does var(--x, 0), which brings its own value.
  const known = declared(/(--[\w-]+)['"]?\]?\s*[:,]/g, ({ text }) => text);
  // The values of --glyph come with the generated icon rules, which do not lie in src.
  const unknown = sources.flatMap(({ file, text }) =>
    [...text.matchAll(/var\((--[\w-]+)/g)]
      .filter(([, name]) => !known.has(name!) && name !== '--glyph')
      .map(([, name]) => `${file}: ${name}`),
  );
  expect(unknown).toEqual([]);
});

test('every class in a template has a style', () => {
  // A name cannot start with a digit here, so the .5 in .5rem is not taken for a class.
  const known = declared(/\.([a-zA-Z][\w-]*)/g, ({ styles }) => styles);
  const unknown = sources.flatMap(({ file, elements }) =>
    elements
      .flatMap(({ element }) => attribute(element, 'class')?.split(/\s+/) ?? [])
      .filter((name) => name && !known.has(name) && !icons.has(name) && !name.startsWith('van-'))
      .map((name) => `${file}: ${name}`),
  );
  expect(unknown).toEqual([]);
});

test('every slot that a template fills is there', () => {
  const slots = new Map(
    sources.map(({ file, elements }) => {
      const own = elements.map(({ element }) => element).filter(({ tag }) => tag === 'slot');
      // A slot whose name is computed may have any name.
      const isOpen = own.some(({ props }) =>
        props.some((prop) => 'arg' in prop && (!prop.arg || ('content' in prop.arg && prop.arg.content === 'name'))),
      );
      // Files that are not such components share the key undefined, which no tag equals.
      return [
        /^(?:components|layout)\/([\w-]+)\/index\.vue$/.exec(file)?.[1],
        isOpen ? undefined : own.map((slot) => attribute(slot, 'name') ?? 'default'),
      ];
    }),
  );
  const unknown = sources.flatMap(({ file, elements }) =>
    elements.flatMap(({ element, parent }) =>
      element.props.flatMap((prop) => {
        // A slot directive without a name, or with a computed one as in #[name], cannot be
        // compared and is skipped.
        if (!('arg' in prop) || prop.name !== 'slot' || !prop.arg || !('isStatic' in prop.arg && prop.arg.isStatic)) return [];
        // A template that fills a slot lies in the component that it fills, so its parent is
        // meant. A directive on the component itself means that component.
        const tag = element.tag === 'template' ? parent : element.tag;
        const name = prop.arg.content as string;
        // Tags that are not in the map and components with a computed slot name have no list and
        // pass. A component without slots has an empty list, which is truthy, so a name filled
        // there is reported.
        return slots.get(tag) && !slots.get(tag)!.includes(name) ? [`${file}: ${name} of ${tag}`] : [];
      }),
    ),
  );
  expect(unknown).toEqual([]);
});
