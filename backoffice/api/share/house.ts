/*
 * Answers what a client needs to take a listing out of the app: the path of its mini program page,
 * a jump link, the parameters for a video platform. The page path works for projects as well: an
 * id found among the listings is treated as a listing, and any other is looked up as a project.
 * Links and parameters are handed out only once the listing has passed `offered`. The two HTML
 * pages are built once, when the module loads, and are served without signing in.
 */
import { endpoints, must, ok, open } from '../../frame/endpoints';
import { houseOf } from '../../world/house/changes';
import { houses, type House } from '../../world/house/houses';
import { jumpLink } from '../../world/share/links';
import { projectSubject, type Subject } from '../../world/share/subjects';
import { houseVisitRights } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

/** A listing's or project's page in the company's mini program; it tells who shared it. */
const miniPage = ({ houseId, bizType }: Pick<Subject, 'houseId' | 'bizType'>, { corpId, userId }: Staff) =>
  `pages/houseDetail/houseDetail?${new URLSearchParams({ houseId: String(houseId), corpId: String(corpId), userId: String(userId), bizType })}`;

/**
 * The chain ends in `house`, so a listing that passes is returned and can be used directly. One
 * that is sealed, or whose status isn't 有效, stops the call with the message.
 */
const offered = (house: House) => must(house.status === '有效' && !house.seal && house, '该房源未上架，暂时不能分享');

/**
 * Title and body are inserted as they stand, so callers pass markup, not plain text to be escaped.
 * `pre-wrap` keeps the line breaks of a note's text.
 */
const webPage = (title: string, body: string) =>
  `<!doctype html><html lang="zh"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body{margin:0;padding:32px 24px;font:16px/1.6 sans-serif;color:#1c1d1f}h1{font-size:20px}img,video{width:100%;margin-top:12px;border-radius:8px}p{white-space:pre-wrap}</style>${body}</html>`;

/** Replaces the web page that passes a note on to Xiaohongshu. */
const notePage = webPage(
  '分享至小红书',
  `<h1></h1><p></p><main></main><script>
  function share({ title, content, images = [], video, cover }) {
    document.querySelector('h1').textContent = title;
    document.querySelector('p').textContent = content;
    const media = video ? [Object.assign(document.createElement('video'), { src: video, poster: cover, controls: true })]
      : images.map((src) => Object.assign(new Image(), { src }));
    document.querySelector('main').replaceChildren(...media);
  }</script>`,
);

/**
 * Has no script: it only describes what would happen on a phone.
 */
const jumpPage = webPage('打开小程序', '<h1>即将打开微信小程序</h1><p>在手机上会进入微信，并打开分享的内容。</p>');

/** Ways to share a listing outside the app: mini programs, posters, video channels. */
export default endpoints({
  '/house/get-house-xcx-share-page.json': ({ data: { houseId }, user }) =>
    ok({ page: miniPage(houses.get(houseId) ? offered(houseOf(user, houseId)) : projectSubject(user, houseId), user) }),

  '/house/get-xcx-url-link.json': ({ data, user, headers }) => {
    // Called for the check alone; the link itself is made from the host and doesn't depend on the
    // listing.
    offered(houseOf(user, data.houseId));
    return ok({ data: jumpLink(headers.host) });
  },

  '/house/add-video-log.json': ({ data, user }) => {
    houseOf(user, data.houseId);
  },

  '/portal/get-douyin-share-params.json': ({ data, user }) => {
    // The answer names the company and the user but not the listing, which is looked up just to
    // refuse one that isn't offered.
    offered(houseOf(user, data.houseId));
    return ok({ data: { corpId: user.corpId, userId: user.userId, appid: 'tt0demo0portal', portalTitle: '', douyinStatus: 1 } });
  },

  // Videos in the company's WeChat channel belong to every fifth listing.
  '/house/get-wx-sph.json': ({ data, user }) => {
    const { houseId } = houseOf(user, data.houseId);
    // Listing 10 leaves no remainder and gets both ids, listing 12 gets an empty object, which is
    // still an ok answer.
    return ok({ data: houseId % 5 ? {} : { wxSphId: 'sph0demo0corp', wxSphFeedId: `export/demo${houseId}` } });
  },

  '/user/get-user-house-auth.json': ({ user }) => {
    // One right that holds is enough, whichever it is; sales and rentals are judged separately.
    const visits = (bizType: 'Sell' | 'Rent') => Object.values(houseVisitRights(user, bizType)).some(Boolean);
    return ok({ data: { hasSellAuth: visits('Sell'), hasRentAuth: visits('Rent') } });
  },

  '/xhsShare.html': open(() => notePage),
  '/xcxJump.html': open(() => jumpPage),
});
