// @vitest-environment node
import { ESLint } from 'eslint';
import { expect, it } from 'vitest';

/**
 * Without options ESLint finds the project's own configuration, so the cases run against the rule
 * as it is set up there.
 */
const eslint = new ESLint();

it.each([
  ['utils/size.ts', "import '@/composables/act';", 'downwards'],
  ['composables/act.ts', "export * from '../services/house/api';", 'downwards'],
  ['services/house/api.ts', "void import('../../components/f-list/index.vue');", 'downwards'],
  ['services/house/api.ts', "type Page = typeof import('@/pages/help/index.vue');", 'downwards'],
  ['components/f-list/rows.ts', 'void import(`@/pages/${name}.vue`);', 'downwards'],
  ['app/stack.ts', "import.meta.glob(['../pages/**/*.vue']);", 'downwards'],
  ['utils/push.ts', "import '@/components/f-list/index.vue';", 'downwards'],
  ['pages/help/index.vue', '<script setup lang="ts">import \'../login/parts/policies\';</script>', 'another area'],
  ['pages/help/index.vue', '<script setup lang="ts">import \'@capacitor/app\';</script>', 'Capacitor'],
  ['services/house/api.ts', "import '../../../backoffice/main';", 'outside'],
  ['utils/push.ts', "import '@/modules/global';", undefined],
  ['pages/login/policy/text.ts', "import '../parts/policies';", undefined],
  ['platform/share.ts', "import '@capacitor/share';", undefined],
])('%s with %s: %s', async (file, code, fault) => {
  // The text is linted as if it lay at this path, which decides the settings that apply and where
  // a relative import leads.
  const [result] = await eslint.lintText(code, { filePath: `src/${file}` });
  // A parse error is fatal and has no rule name, so it is kept as well. Otherwise a permitted case
  // that cannot be parsed would pass.
  const told = result!.messages.filter(({ ruleId, fatal }) => fatal || ruleId === 'own/layers').map(({ message }) => message);
  // A forbidden import must give exactly one message.
  expect(told).toEqual(fault ? [expect.stringContaining(fault)] : []);
});
