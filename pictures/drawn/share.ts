/*
 * Maps the paths of sharing pictures to drawings, all made once when the module loads. Most
 * entries are one call of a shape helper with an icon name and often a colour; `play` is used as
 * it is. Two groups are generated instead: one by `family` from a table, one by crossing three
 * ways of sharing with two naming patterns.
 */
import { badge, blank, blue, disc, family, files, green, icon, orange, play, scene, teal, tile, violet } from '../shapes';

/**
 * In the generated part at the end, `wechat` becomes both `card-ico-wechat` and
 * `wechat-share-icon` with the same drawing, so three ways give six entries. A new way needs one
 * line there.
 */
export const drawn = {
  ...family<[string, string]>(
    'erp/app/share/',
    {
      wxFriend: ['brand-wechat', '#2AAE67'],
      wxMoments: ['aperture', green],
      housePoster: ['photo', orange],
      jiugongge: ['grid-dots', violet],
      houseBatchShare: ['stack-2', teal],
      savePicture: ['download', blue],
    },
    ([name, color]) => disc(name, color),
  ),
  'erp/app/share/multiWx': badge('copy'),
  'erp/app/share/no-house-img': scene('home'),
  'erp/app/share/circle-selected': icon('circle-check-filled', blue),
  'erp/app/share/videoPlay': play,
  'erp/app/share/circle-unselect': icon('circle', '#fff'),
  'erp/app/1013/dyFriend': disc('brand-tiktok', '#1C1D1F'),
  'erp/app/1013/dyFriendText3': badge('brand-tiktok'),
  'erp/app/1015/kuaishou': disc('video', '#FF5A1F'),
  'erp/app/1015/xhs-image': disc('photo', '#FF2E4D'),
  'erp/app/1015/xhs-video': disc('movie', '#FF2E4D'),
  'erp/pc/1017/视频号': disc('player-play', '#FA9D3B'),
  'erp/app/1033/DSlogo': tile('sparkles-filled', blue),
  'erp/app/1033/ds-full-logo': badge('sparkles-filled'),
  'erp/app/1033/dsLogo-w': icon('sparkles-filled', '#fff'),
  'erp/app/portal/1007/xcx': tile('apps', green),

  // Sharing a card, a batch, an article
  ...Object.fromEntries(
    Object.entries({
      wechat: disc('brand-wechat', '#2AAE67'),
      timeline: disc('aperture', green),
      download: disc('download', blue),
    }).flatMap(([way, drawing]) => [
      [`${files}card-ico-${way}`, drawing],
      [`${files}${way}-share-icon`, drawing],
    ]),
  ),
  [`${files}batch-house-default-img`]: blank('stack-2'),
  [`${files}batch-share-house-del-icon`]: blank('home-x'),
};
