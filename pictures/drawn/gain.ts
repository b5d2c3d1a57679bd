import { backdrop, badge, blank, disc, files, glyph, orange, play, scene } from '../shapes';

const motifs = [
  ['building-skyscraper', '#3D9BFF', '#0A5FD6'],
  ['home-heart', '#FF8A7A', '#E8453C'],
  ['key', '#FFC05A', '#F08A00'],
  ['trees', '#56D39A', '#14966A'],
  ['sofa', '#A48BFF', '#6545E0'],
  ['building-community', '#4A5876', '#1E2638'],
] as const;

/** The toolbox's pictures of one kind: a ground with its motif at the foot. */
const toolbox = (kind: string, width: number, height: number, size: number) =>
  Object.fromEntries(
    motifs.map(([motif, from, to], index) => [
      `${files}toolbox/${kind}-${index + 1}`,
      backdrop(width, height, from, to).replace('</svg>', `${glyph(motif, width - size - 50, height - size - 50, size, '#fff')}</svg>`),
    ]),
  );

export const drawn = {
  [`${files}gain-detail-recommend-vr-ico`]: badge('view-360'),
  [`${files}gain-detail-recommend-video-ico`]: badge('player-play-filled'),
  [`${files}gain-info-empty-icon`]: scene('list-details', 'search'),
  [`${files}gain-reprint-intro`]: scene('article', 'link'),
  'erp/pc/static/new-media/shipinhao-list-item': disc('video', orange),
  [`${files}portalDefault1`]: backdrop(750, 1334, '#3D9BFF', '#0A5FD6'),
  [`${files}toolbox/header_bg_header_pic`]: backdrop(750, 300, '#5AB0FF', '#2F7BEA').replace(
    '</svg>',
    `${glyph('photo-star', 295, 70, 160, '#fff')}</svg>`,
  ),
  ...toolbox('live', 600, 600, 500),
  ...toolbox('head', 1125, 633, 300),
  ...toolbox('video', 720, 1280, 320),
  'erp/app/1014/视频评论': scene('movie', 'message'),
  'erp/app/1014/直播间评论': scene('broadcast', 'message'),
  'app/resource/app_res/icon_play': play,
  'app/resource/app_res/video_error': blank('video-off'),
  'app/resource/kiv_back_null': scene('movie', 'search'),
};
