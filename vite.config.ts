import { fileURLToPath } from 'node:url';
import vue from '@vitejs/plugin-vue';
import { VantResolver } from '@vant/auto-import-resolver';
import Components from 'unplugin-vue-components/vite';
import { defineConfig } from 'vitest/config';
import { chunkGroups } from './build/chunks.ts';
import { ownComponents, writeComponentTypes } from './build/components.ts';
import { iconClasses } from './build/icons.ts';
import { packagePictures } from './build/packagePictures.ts';
import rpx from './build/rpx.ts';

writeComponentTypes();

export default defineConfig({
  plugins: [
    vue({ template: { transformAssetUrls: false } }),
    Components({ dirs: [], dts: false, resolvers: [ownComponents, VantResolver()] }),
    iconClasses(),
    packagePictures(),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  css: { postcss: { plugins: [rpx()] } },
  build: {
    target: 'es2022',
    cssCodeSplit: true,
    // Of everything that the scripts bundle; it goes into the phone's package too.
    license: { fileName: 'licenses.md' },
    // In kB: the decoder of HEIC pictures, loaded for such a picture alone.
    chunkSizeWarningLimit: 3100,
    rolldownOptions: {
      // The debug console runs what its user types.
      checks: { eval: false, pluginTimings: false },
      output: { codeSplitting: { groups: chunkGroups } },
    },
  },
  test: {
    environment: 'happy-dom',
    // The back office draws and reads real pictures; on a busy machine that takes its time.
    testTimeout: 90_000,
    include: ['src/**/*.test.ts', 'backoffice/**/*.test.ts', 'build/**/*.test.ts'],
    setupFiles: ['tests/setup.ts'],
    // What the app logs about the failures that tests stage is shown only where a test fails.
    silent: 'passed-only',
    server: { deps: { inline: ['vant'] } },
  },
});
