/*
 * Layers the project's rules over the recommended ones for TypeScript and Vue. Where several
 * entries match a file the later one wins, so the entry that allows console output in scripts,
 * back office and tests must stay below the general one.
 */
import vue from 'eslint-plugin-vue';
import typescript from 'typescript-eslint';
import { layersRule } from './scripts/layers.mjs';

/**
 * The first entry holds nothing but ignores, which makes it count for the whole run; with another
 * key it would limit only itself.
 */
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
      'no-sequences': 'error',
      'no-cond-assign': ['error', 'always'],
      'no-restricted-syntax': [
        'error',
        {
          selector: 'SpreadElement > ObjectExpression',
          message: 'Write the members out: inside a spread object misspelt names pass the type check.',
        },
      ],
    },
  },
  { files: ['scripts/**', 'backoffice/**', 'tests/**'], rules: { 'no-console': 'off' } },
  { files: ['src/**/*.{ts,vue}'], plugins: { own: { rules: { layers: layersRule } } }, rules: { 'own/layers': 'error' } },
);
