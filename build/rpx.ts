import type { PluginCreator } from 'postcss';

/** Sizes are written in rpx, 750 to the width of the phone column; `cqw` is a hundredth of that column. */
const rpx: PluginCreator<void> = () => ({
  postcssPlugin: 'rpx',
  Declaration(declaration) {
    if (declaration.value.includes('rpx')) {
      declaration.value = declaration.value.replace(/(-?\d*\.?\d+)rpx/g, (_, size: string) => `${+(+size / 7.5).toFixed(4)}cqw`);
    }
  },
});
rpx.postcss = true;

export default rpx;
