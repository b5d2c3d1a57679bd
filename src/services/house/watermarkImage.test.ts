/*
 * Checks the picture addresses that `watermarkImage` builds from the company's settings in the
 * global store. The tests set `watermarkInfo`, cut the address apart with a pattern and decode its
 * Base64 part to compare it as plain text.
 */
import { createPinia, setActivePinia } from 'pinia';
import { beforeEach, expect, test } from 'vitest';
import { useGlobal } from '@/modules/global';
import { fileUrl } from '@/utils/config';
import { watermarkImage } from './watermarkImage';

const url = fileUrl('photo/1.jpg');
/** The same file, as older records name it. */
const otherScheme = url.replace(/^http:/, 'https:');
/**
 * Reverses `urlSafeBase64`. `atob` gives one character per byte, so the bytes must pass through
 * `TextDecoder` before Chinese text is readable.
 */
const decoded = (text: string) =>
  new TextDecoder().decode(Uint8Array.from(atob(text.replaceAll('-', '+').replaceAll('_', '/')), (letter) => letter.charCodeAt(0)));

// A new store for each test keeps one test's watermark out of the next; the last test starts by
// relying on that.
beforeEach(() => setActivePinia(createPinia()));

test.each([url, otherScheme])('a text is burnt into %s, with the usual look where the company chose none', (url) => {
  useGlobal().setting = { watermarkInfo: { vipWatermark: '某某地产', watermarkSize: 0 } };
  const [, text = '', rest] = /^.*\?x-oss-process=image\/auto-orient,1\/watermark,text_([^,]+),(.*)$/.exec(watermarkImage(url)) ?? [];
  expect(decoded(text)).toBe('某某地产');
  // Size 0 counts as not chosen: it falls back to 30, and texts add 10, which gives 40.
  expect(rest).toBe('type_d3F5LW1pY3JvaGVp,size_40,t_30,g_center,color_FFFFFF,shadow_1');
});

test('a picture is burnt in at its own size and place', () => {
  useGlobal().setting = {
    watermarkInfo: {
      isPic: true,
      vipWatermark: 'https://a/b.png',
      watermarkPosition: '右下角',
      watermarkSize: 20,
      watermarkTransparent: 50,
    },
  };
  const [, source = '', rest] = /watermark,image_([^,]+),(.*)$/.exec(watermarkImage(url)) ?? [];
  // A picture's size goes in unchanged, 20 as `P_20`, inside the encoded address.
  expect(decoded(source)).toBe('https://a/b.png?x-oss-process=image/resize,P_20');
  expect(rest).toBe('t_50,g_se');
});

test('other hosts and companies without a watermark keep their pictures', () => {
  expect(watermarkImage(url)).toBe(url);
  useGlobal().setting = { watermarkInfo: { vipWatermark: '某某地产' } };
  expect(watermarkImage('https://elsewhere.example/1.jpg')).toBe('https://elsewhere.example/1.jpg');
});
