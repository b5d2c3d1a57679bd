import { dirname, relative, resolve, sep } from 'node:path';

const src = resolve(import.meta.dirname, '../src');

/** From bottom to top. Folders on one level may import each other. Everything else (the entry, the root, the kit) is above them. */
const layers = [['platform'], ['utils', 'app'], ['composables'], ['services', 'modules'], ['components', 'layout'], ['pages']];

/** These files serve the whole app and may import up to this layer. Do not add others. */
const exceptions = {
  'app/pageLoader': 'kit',
  'app/start': 'services',
  'app/helpers': 'services',
  'utils/aliLog': 'services',
  'utils/assertAudit': 'services',
  'utils/changeIcon': 'services',
  'utils/checkNetwork': 'services',
  'utils/packageCheck': 'services',
  'utils/push': 'services',
  'utils/storage': 'services',
  'utils/update': 'services',
};

function levelOf(folder) {
  const level = layers.findIndex((folders) => folders.includes(folder));
  return level < 0 ? layers.length : level;
}

const stepsTo = (path) => relative(src, path).split(sep);

/** What is wrong with an import, if anything. */
function faultOf(file, source) {
  const from = stepsTo(file);
  if (!/^(@\/|\.|\/)/.test(source)) {
    return /capacitor|^@cap(go|awesome)/.test(source) && from[0] !== 'platform' ? 'Only platform/ knows Capacitor.' : undefined;
  }
  const to = stepsTo(resolve(dirname(file), source.replace(/^(@|\/src)\//, `${src}/`)));
  if (to[0] === '..') {
    return file.endsWith('.test.ts') || to[1] === 'package.json' ? undefined : 'The app imports nothing from outside src/.';
  }
  const reach = exceptions[from.join('/').replace(/(\.test)?\.ts$/, '')] ?? from[0];
  if (levelOf(to[0]) > levelOf(reach)) return `Imports run downwards only: ${to[0]} stands above ${from[0]}.`;
  if (from[0] === 'pages' && to[0] === 'pages' && from[1] !== to[1]) {
    return `A page never imports another area's files: move what ${from[1]} and ${to[1]} share down.`;
  }
  return undefined;
}

/** The lint rule that checks the layers, in every form of import. */
export const layersRule = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    function check(node) {
      if (node?.type === 'ArrayExpression') return node.elements.forEach(check);
      // In a template string, the fixed text at the beginning tells the folder.
      const source = node?.type === 'TemplateLiteral' ? node.quasis[0].value.cooked : node?.value;
      const message = typeof source === 'string' && faultOf(context.filename, source);
      if (message) context.report({ node, message });
    }
    return {
      'ImportDeclaration, ImportExpression, ExportAllDeclaration, ExportNamedDeclaration, TSImportType': (node) => check(node.source),
      // A test may read all sources as text.
      'CallExpression[callee.object.type="MetaProperty"][callee.property.name="glob"]': (node) =>
        context.filename.endsWith('.test.ts') || check(node.arguments[0]),
    };
  },
};
