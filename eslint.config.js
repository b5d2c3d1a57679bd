import vue from 'eslint-plugin-vue';
import typescript from 'typescript-eslint';

/** Imports run downwards only. */
const above = {
  platform: ['app', 'utils', 'modules', 'services', 'components', 'layout', 'pages'],
  app: ['components', 'layout', 'pages'],
  utils: ['components', 'layout', 'pages'],
  modules: ['components', 'layout', 'pages'],
  services: ['components', 'layout', 'pages'],
  components: ['pages'],
  layout: ['pages'],
  pages: ['pages'],
};

const layers = Object.entries(above).map(([folder, upper]) => ({
  files: [`src/${folder}/**/*.{ts,vue}`],
  rules: {
    'no-restricted-imports': [
      'error',
      { patterns: [{ group: upper.map((name) => `@/${name}/*`), message: 'Imports run downwards only.' }] },
    ],
  },
}));

export default typescript.config(
  { ignores: ['dist*', '.generated', 'android', 'ios', 'node_modules'] },
  ...typescript.configs.recommended,
  ...vue.configs['flat/essential'],
  {
    languageOptions: { parserOptions: { parser: typescript.parser, extraFileExtensions: ['.vue'] } },
    rules: {
      'no-undef': 'off',
      'vue/multi-word-component-names': 'off',
      'vue/no-v-html': 'error',
      'no-console': ['error', { allow: ['warn', 'error'] }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-unused-expressions': ['error', { allowShortCircuit: true, allowTernary: true }],
    },
  },
  { files: ['scripts/**', 'backoffice/**', 'tests/**'], rules: { 'no-console': 'off' } },
  ...layers,
);
