/*
 * Builds promotional pictures by laying glyphs and texts over two-coloured backdrops, beside plain
 * icons and scenes. `drawnOn` does the layering, and `toolbox` repeats it for each motif at the
 * size of one kind.
 */
import { sans, words } from '../ornaments';
import { backdrop, badge, blank, disc, files, glyph, orange, play, scene } from '../shapes';

/**
 * The order sets the number in the path: `key`, third here, becomes `toolbox/live-3`. Add new
 * motifs at the end, or the later pictures change places.
 */
const motifs = [
  ['building-skyscraper', '#3D9BFF', '#0A5FD6'],
  ['home-heart', '#FF8A7A', '#E8453C'],
  ['key', '#FFC05A', '#F08A00'],
  ['trees', '#56D39A', '#14966A'],
  ['sofa', '#A48BFF', '#6545E0'],
  ['building-community', '#4A5876', '#1E2638'],
] as const;

/**
 * Slips the parts in before the closing tag, so they are painted over the ground.
 */
const drawnOn = (ground: string, ...parts: string[]) => ground.replace('</svg>', `${parts.join('')}</svg>`);

/**
 * 375 is the middle of a picture 750 wide, so this suits only backdrops of that width.
 */
const line = (text: string, y: number, size: number) => words(text, 375, y, size, '#fff', { font: sans });

/** The toolbox's pictures of one kind: a background with a drawing at the bottom. */
const toolbox = (kind: string, width: number, height: number, size: number) =>
  Object.fromEntries(
    motifs.map(([motif, from, to], index) => [
      `${files}toolbox/${kind}-${index + 1}`,
      drawnOn(backdrop(width, height, from, to), glyph(motif, width - size - 50, height - size - 50, size, '#fff')),
    ]),
  );

/**
 * The glyph keeps 50 from the right and bottom edges: `head` puts one of 300 at 775,283 in a
 * picture of 1125 by 633.
 */
export const drawn = {
  [`${files}gain-detail-recommend-vr-ico`]: badge('view-360'),
  [`${files}gain-detail-recommend-video-ico`]: badge('player-play-filled'),
  [`${files}gain-info-empty-icon`]: scene('list-details', 'search'),
  [`${files}gain-reprint-intro`]: scene('article', 'link'),
  'erp/pc/static/new-media/shipinhao-list-item': disc('video', orange),
  [`${files}portalDefault1`]: drawnOn(
    backdrop(750, 1334, '#3D9BFF', '#0A5FD6'),
    line('卖房 · 出租 · 找房', 280, 72),
    line('扫码在线委托，专人为你服务', 370, 38),
    glyph('home-heart', 145, 560, 460, '#fff'),
  ),
  [`${files}toolbox/header_bg_header_pic`]: drawnOn(backdrop(750, 300, '#5AB0FF', '#2F7BEA'), glyph('photo-star', 295, 70, 160, '#fff')),
  ...toolbox('live', 600, 600, 500),
  ...toolbox('head', 1125, 633, 300),
  ...toolbox('video', 720, 1280, 320),
  'erp/app/1014/视频评论': scene('movie', 'message'),
  'erp/app/1014/直播间评论': scene('broadcast', 'message'),
  'app/resource/app_res/icon_play': play,
  'app/resource/app_res/video_error': blank('video-off'),
  'app/resource/kiv_back_null': scene('movie', 'search'),
};
