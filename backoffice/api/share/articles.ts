/*
 * Manages the articles a company shows on its portal, together with the houses recommended under
 * each and the links for sharing them. Calls that name an article match its id and the caller's
 * company at once, so an article of another company is answered like a deleted one. Saving and
 * deleting each ask for a right of their own. The recommendations are a separate table that holds
 * ids and a type, and the house behind an entry is looked up again whenever the list is read.
 */
import dayjs from 'dayjs';
import { now } from '../../frame/dates';
import { endpoints, json, must, ok, type Call, type Texts } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { pageOf } from '../../frame/paging';
import { listOf, textOf } from '../../frame/query';
import { houseOf } from '../../world/house/changes';
import { newHouses } from '../../world/newHouse/newHouses';
import { articles, recommended, samplePage, type Article } from '../../world/share/articles';
import { batchOf } from '../../world/share/batches';
import { codePicture, jumpLink, portalPage, shortLink } from '../../world/share/links';
import { projectOf, shownHouse } from '../../world/share/subjects';
import { may } from '../../world/staff/rights';
import { nameOf, type Staff } from '../../world/staff/staff';

const portalArticleDefaultImg = '/files/erp/portal/article-banner.png';

/**
 * A missing or malformed id becomes NaN, which equals nothing, so the result is undefined rather
 * than an error.
 */
const ownArticle = (user: Staff, id: unknown) =>
  articles.first(({ articleId, corpId }) => articleId === Number(id) && corpId === user.corpId);
/**
 * Returns the id from the stored article, not the one sent, so callers go on with a checked
 * number.
 */
const articleIn = ({ user, data }: Call) => must(ownArticle(user, data.articleId), '资讯已删除').articleId;
const pageIn = (call: Call) => portalPage(call.user, '/newsDetail', { articleId: articleIn(call) });
const mayEdit = (user: Staff) => must(may(user, 'editPortalNewsContent'), '你没有新增/编辑资讯的权限');

/**
 * The raw `modifyTime` is replaced by a short text such as 3月5日, so any sorting by time has to
 * happen before this.
 */
const record = (article: Article) => ({
  ...omit(article, 'corpId', 'createUserId', 'modifyTime'),
  portalArticleDefaultImg,
  modifyTimeStr: dayjs(article.modifyTime).format('M月D日'),
  createUserName: nameOf(article.createUserId),
});

/**
 * A project that is gone gives undefined, which the list of houses then leaves out.
 */
function projectUnder({ houseId }: { houseId: number }) {
  const project = newHouses.get(houseId);
  return project && { ...omit(project, 'corpId', 'dataType', 'houseType', 'createTime'), bizType: 'new' };
}

/**
 * Type 2 takes over the entries of one of the user's batches, otherwise the ids come from the
 * request. Any `bizType` other than 1 counts as 2, a listing. The whole list is resolved before
 * the caller adds anything, so an id that fails leaves no half-finished addition.
 */
function wantedIn({ user, data }: Call) {
  if (Number(data.type) === 2) return batchOf(user, data.batchShareId).entries;
  const bizType = Number(data.bizType) === 1 ? 1 : 2;
  const ids = listOf(must(data.houseIdList, '请选择房源'));
  return ids.map((id) => ({ bizType, houseId: (bizType === 1 ? projectOf : houseOf)(user, id).houseId }) as const);
}

/** The company's news for customers, and the houses that are recommended under them. */
export default endpoints({
  '/portalArticle/init-data.json': ({ user }) =>
    ok({ data: { editPortalNewsContent: may(user, 'editPortalNewsContent'), delPortalNews: may(user, 'delPortalNews') } }),

  '/portalArticle/list.json': ({ data, user }) => {
    // An empty search text is contained in every title and so filters nothing. Sorting comes
    // before `record`, which removes the time it compares, and paging comes last so that the
    // newest come first across pages.
    const found = articles.find(({ corpId, title }) => corpId === user.corpId && title.includes(textOf(data.searchStr)));
    return ok({ data: pageOf(found.sort((one, other) => other.modifyTime.localeCompare(one.modifyTime)).map(record), data) });
  },

  '/portalArticle/detail.json': ({ data, user }) => {
    // Unlike the other calls, a missing article is no error here: the answer is ok with no data.
    const article = ownArticle(user, data.articleId);
    return ok({ data: article && record(article) });
  },

  '/portalArticle/update-status.json': (call) => {
    must(may(call.user, 'delPortalNews'), '你没有删除资讯的权限');
    // Deletion is the one change of status taken here, and it removes the row instead of marking
    // it.
    must(Number(call.data.status) === -1, '状态有误');
    articles.remove(articleIn(call));
    return ok();
  },

  '/portalArticle/parse-wx-article.json': ({ data, user }) => {
    mayEdit(user);
    // Checks the form of the address alone, since the text is read from `samplePage` whatever the
    // address is. A path of `/s/abc` or `/s?id=1` passes, `/story` does not, because `\b` wants
    // the word to end after the s.
    must(/^https?:\/\/[^/]+\/s\b/.test(textOf(data.url)), '没有找到这篇文章');
    // The names on the left follow the order of the patterns. One that finds nothing yields
    // undefined, and the `s` flag lets the article body run over several lines.
    const [title, author, preview, content] = [
      /<h1>(.*?)<\/h1>/,
      /"author" content="(.*?)"/,
      /"og:image" content="(.*?)"/,
      /<article>(.*)<\/article>/s,
    ].map((pattern) => pattern.exec(samplePage)?.[1]);
    return ok({ data: { title, author, preview, content, portalArticleDefaultImg, imgCheck: true } });
  },

  '/portalArticle/save.json': ({ data, user }: Call<Partial<Texts<'title' | 'content' | 'author' | 'description' | 'preview'>>>) => {
    mayEdit(user);
    const { author = '', description = '', preview = '' } = data;
    const texts = { title: must(data.title, '缺少标题'), content: must(data.content, '缺少正文'), author, description, preview };
    // Adds a new article on each call; an id in the request is not looked at.
    articles.add({ ...texts, corpId: user.corpId, createUserId: user.userId, modifyTime: now() });
    return ok();
  },

  '/portalArticle/list-house.json': (call) => {
    const id = articleIn(call);
    const entries = recommended.find(({ articleId }) => articleId === id);
    return ok({
      data: entries.flatMap((entry) => {
        // The entry's own id is set after the spread, because removal expects the id of the
        // recommendation, not that of the house. Entries without a house to show fall out through
        // the empty array.
        const house = entry.bizType === 1 ? projectUnder(entry) : shownHouse(call.user, entry);
        return house ? { ...house, id: entry.id, hasVr: !!house.vrStatus, hasVideo: !!house.videoStatus } : [];
      }),
    });
  },

  '/portalArticle/add-house.json': json((call) => {
    const articleId = articleIn(call);
    let repeat = false;
    for (const { houseId, bizType } of wantedIn(call)) {
      // The check reads the table while the loop fills it, so a house named twice in one request
      // is caught too: 7, 7 adds one entry and reports `repeat`. A repeat doesn't stop the rest
      // from being added.
      if (recommended.first((entry) => entry.articleId === articleId && entry.houseId === houseId && entry.bizType === bizType))
        repeat = true;
      else recommended.add({ articleId, houseId, bizType });
    }
    return ok({ data: { repeat } });
  }),

  '/portalArticle/del-house.json': ({ data, user }) => {
    // Goes from the entry to its article to the company. An unknown entry has no article id, so it
    // ends in the same message as one of another company.
    must(ownArticle(user, recommended.get(data.id)?.articleId), '该房源已移除');
    recommended.remove(data.id);
    return ok();
  },

  '/portalArticle/get-share-url.json': (call) => ok({ data: pageIn(call) }),
  '/portalArticle/get-share-qr-code.json': (call) => ok({ data: { qrCode: codePicture(pageIn(call)) } }),
  '/portalArticle/get-wechat-shortlink.json': (call) => ok({ data: { shortLink: shortLink('news', articleIn(call)) } }),
  '/portalArticle/get-xcx-url-link.json': (call) => ok({ data: articleIn(call) && jumpLink(call.headers.host) }),
});
