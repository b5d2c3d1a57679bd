import type { PluginCreator } from 'postcss';

/** Sizes are written in rpx, 750 to the width of the phone column; the root's font size is a hundred of them. */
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
