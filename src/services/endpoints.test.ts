/*
 * Reads the project's TypeScript and Vue sources as raw text and searches them with patterns, so
 * that calls stay in the services and no path is declared twice.
 */
import { expect, test } from 'vitest';

const sources = Object.entries(
  import.meta.glob<string>(['/src/**/*.{ts,vue}', '!**/*.test.ts'], { query: '?raw', import: 'default', eager: true }),
);

const isService = (file: string) => /^\/src\/services\/.*\.ts$/.test(file);

/** An import of what makes a call: `form`, `json` and their kin, or the request layer itself. */
const callMaker =
  /import \{[^}]*\b(form|\w*[jJ]son|get|pure\w+|plainText|inAddress|request\w*|\w+Request|aboutHouse)\b[^}]*\} from '[^']*(utils\/api|\/request|\/aboutHouse)'/;

test('endpoints are declared in services and nowhere else', () => {
  const callers = sources.filter(([file, text]) => !isService(file) && callMaker.test(text)).map(([file]) => file);
  expect(callers).toEqual(['/src/utils/api.ts']);
});

test('no endpoint is declared twice', () => {
  // Takes text after a quote or backtick that looks like a path, except what begins with "/pages"
  // or "/static".
  const paths = sources
    .filter(([file]) => isService(file))
    .flatMap(([, text]) => text.match(/(?<=['`])\/(?!pages|static)[\w-]+[/.][\w./-]+/g) ?? []);
  // A known path shows that the pattern still finds something; an empty list would pass the check
  // for duplicates.
  expect(paths).toContain('/house/deleteHouseById');
  expect(paths.filter((path, position) => paths.indexOf(path) !== position)).toEqual([]);
});
