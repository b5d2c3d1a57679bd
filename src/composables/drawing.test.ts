/*
 * Draws without a real renderer: the test calls `onRenderFinish` itself, after a popup has closed
 * and opened again.
 */
import { nextTick, ref } from 'vue';
import { expect, it } from 'vitest';
import { useDrawing } from './drawing';

it('ends with nothing when its popup closes, and draws afresh in the next one', async () => {
  const isShown = ref(true);
  const { bind, draw } = useDrawing(() => isShown.value);
  const left = draw('#poster', true);
  await nextTick();
  isShown.value = false;
  expect(await left).toBeUndefined();
  expect(await draw('#poster')).toBeUndefined();

  isShown.value = true;
  await nextTick();
  const next = draw('#poster', true);
  // `domId` is set some ticks after `draw`, together with this drawing's `finish`; an earlier call
  // would miss it.
  await expect.poll(() => bind.domId).toBe('#poster');
  bind.onRenderFinish('next.png');
  expect(await next).toBe('next.png');
  expect(await draw('#poster', true)).toBe('next.png');
});
