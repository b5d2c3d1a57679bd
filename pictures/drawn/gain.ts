import { backdrop, badge, disc, files, orange, scene } from '../shapes';

export const drawn = {
  [`${files}gain-detail-recommend-vr-ico`]: badge('view-360'),
  [`${files}gain-detail-recommend-video-ico`]: badge('player-play-filled'),
  [`${files}gain-info-empty-icon`]: scene('list-details', 'search'),
  [`${files}gain-reprint-intro`]: scene('article', 'link'),
  'erp/pc/static/new-media/shipinhao-list-item': disc('video', orange),
  [`${files}portalDefault1`]: backdrop(750, 1334, '#3D9BFF', '#0A5FD6'),
  [`${files}toolbox/header_bg_header_pic`]: backdrop(750, 300, '#5AB0FF', '#2F7BEA'),
};
