import type { PluginCreator } from 'postcss';

/** Sizes are written in rpx: the phone column is 750 rpx wide. The font size of the root is 100 rpx. */
const rpx: PluginCreator<void> = () => ({
  postcssPlugin: 'rpx',
  Declaration(declaration) {
    if (declaration.value.includes('rpx')) {
      declaration.value = declaration.value.replace(/(-?\d*\.?\d+)rpx/g, (_, size: string) => `${+(+size / 100).toFixed(4)}rem`);
    }
  },
});
rpx.postcss = true;

export default rpx;
