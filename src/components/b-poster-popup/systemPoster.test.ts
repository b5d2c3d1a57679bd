/*
 * Takes the address made by `systemPoster` apart again and checks which marks it prints and in
 * which colour.
 */
import { expect, it } from 'vitest';
import { hosts } from '@/utils/config';
import { systemPoster } from './systemPoster';

/**
 * The `A_` right after `poster/` stands for white text; the test of colours swaps in `B_`.
 */
const poster = `${hosts.file}/erp/poster/A_dawn.png`;

/** The marks in the order in which they are printed, each with what it says. */
const marks = (url: string) =>
  url
    .split('/watermark,')
    .slice(1)
    .map((mark) => {
      // The kind has to end at the first underscore, hence the lazy match: the encoded words may
      // contain underscores too. They end at the first comma.
      const [, kind, code, rest] = /^(\w+?)_([^,]*),(.*)$/.exec(mark)!;
      return [kind, Buffer.from(code!, 'base64url').toString(), rest];
    });

it('prints the code, the company and the agent, and leaves out what is missing', () => {
  // The code's address is given in https even if the host is set up with http, and must still
  // count as its own.
  const portalUrl = `${hosts.file}/code/1.png`.replace(/^http:/, 'https:');
  const agent = { heading: '澄屿房产', userName: '陆一鸣', userTel: '13800000003', portalUrl };
  expect(marks(systemPoster(poster, agent)).map(([kind, text]) => [kind, text])).toEqual([
    ['image', 'code/1.png?x-oss-process=image/resize,P_16'],
    ['text', '澄屿房产'],
    ['text', '陆一鸣'],
    ['text', '13800000003'],
  ]);
  // A code from another host is not printed, so the heading is the only mark.
  const foreign = { heading: '澄屿房产', portalUrl: 'https://elsewhere.example/1.png' };
  expect(marks(systemPoster(poster, foreign))).toHaveLength(1);
});

it('writes in black on light posters', () => {
  const colorOn = (url: string) => marks(systemPoster(url, { heading: '澄屿房产' }))[0]![2];
  expect(colorOn(poster)).toContain('color_FFFFFF');
  expect(colorOn(poster.replace('A_', 'B_'))).toContain('color_000000');
});
