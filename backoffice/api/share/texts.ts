/*
 * Supplies the texts, codes and links for sharing, with one set of answers for both listings and
 * projects. Either kind is first turned into a `Subject`, and the answers read nothing but that
 * and the call. `about` joins a lookup to an answer, so the paired paths differ only in which
 * lookup runs first. Users can also keep text templates of their own, whose placeholders are
 * filled from the subject's facts when the list is read.
 */
import { endpoints, json, must, ok, type Call, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { corps } from '../../world/corp/corps';
import { codePicture, shortLink } from '../../world/share/links';
import { keywords, listingSubject, projectSubject, type Subject } from '../../world/share/subjects';
import { filled, textTemplates } from '../../world/share/templates';

/** Answers that listings and projects have in common, each under its own path. */
const answers = {
  templates(subject, { data, user }) {
    // 0 asks for the templates without an owner, 1 for the user's own. A missing or different
    // value finds no key and falls back to both.
    const owners = { 0: [undefined], 1: [user.userId] }[data.dataType as 0 | 1] ?? [undefined, user.userId];
    // A type in the request takes precedence over the subject's own.
    const found = textTemplates.find(
      ({ bizType, userId }) => bizType === (data.type || subject.bizType) && owners.some((owner) => owner === userId),
    );
    return { templateList: found.map(({ id, content }) => ({ id, content: filled(content, subject) })) };
  },
  shortLink: ({ houseId }) => ({ data: shortLink('house', houseId) }),
  code: ({ url }) => ({ qrCode: codePicture(url), codeType: 1 }),
  page: ({ url, photos, facts }) => ({
    data: {
      url,
      title: `${facts.小区} ${facts.户型} ${facts.面积} ${facts.价格}`,
      description: `${facts.区域}，${facts.卖点}`,
      thumb_url: photos[0],
    },
  }),
  moments({ url, photos, facts }, { user: { corpId, avatarUrl, userName, tel } }) {
    const { corpName, certified } = corps.get(corpId)!;
    const figures = { title: facts.小区, price: facts.价格, area: facts.面积, room: facts.户型 };
    // The first photo serves as the cover; a subject without photos leaves `imgUrl` undefined.
    const shareInfo = { ...figures, imgUrl: photos[0], avatarUrl, userName, tel, qrCode: codePicture(url) };
    return { houseImgList: photos.map((photo) => ({ url: photo })), shareInfo, corpName, isCert: !!certified };
  },
} satisfies Record<string, (subject: Subject, call: Call) => object>;

/**
 * Takes its arguments in three steps: the lookup, the answer, then the call.
 * `about(listingSubject)(answers.code)` is therefore a finished handler, and a subject that can't
 * be found ends the call before the answer runs.
 */
const about = (subjectOf: typeof listingSubject) => (answer: (subject: Subject, call: Call) => object) => (call: Call) =>
  ok(answer(subjectOf(call.user, call.data.houseId), call));
const listing = about(listingSubject);
const project = about(projectSubject);

/**
 * Templates without an owner never match a user's id, so they can be listed but not opened,
 * changed or deleted here.
 */
const ownTemplate = ({ data, user }: Call) =>
  must(
    textTemplates.first(({ id, userId }) => id === Number(data.id) && userId === user.userId),
    '模板不存在',
  );

function contentIn(data: Fields) {
  const content = textOf(data.content);
  // Measured before trimming: 999 characters pass, while 999 and a final line break are refused.
  // What is returned and stored is the trimmed text.
  must(content.length <= 999, '模板内容过长');
  return must(content.trim(), '模板内容不能为空');
}

/** Replaces the service that writes texts: these sentences are used in turn. */
const openings = ['推开门，就是想要的生活。', '好房子不常有，这一套值得专程来看。', '有人问我，什么样的房子住着最舒心？'];
/**
 * Shared by all users for as long as the process runs. The fourth text starts with the first
 * sentence again, as 3 % 3 is 0.
 */
let written = 0;

/** The texts, links and codes that go with a shared listing or project. */
export default endpoints({
  '/house/house-info-template-list.json': listing(answers.templates),
  '/house/get-house-wechat-miniprogram-shortlink.json': listing(answers.shortLink),
  '/house/get-share-poster-qr-code.json': listing(answers.code),
  '/house/share-house-moments-init.json': listing(answers.moments),
  '/portal/get-house-share-url.json': listing(answers.page),

  '/houseNew/house-new-info-template-list.json': project(answers.templates),
  '/houseNew/get-house-wechat-miniprogram-shortlink.json': project(answers.shortLink),
  '/houseNew/get-share-poster-qr-code.json': project(answers.code),
  '/houseNew/share-house-new-moments-init.json': project(answers.moments),
  '/portal/get-house-new-share-url.json': project(answers.page),
  '/houseNew/get-house-portal-ext.json': project(({ facts }) => ({ data: { portalDesc: facts.卖点 } })),

  '/portal/get-url-scheme.json': ({ data }: Call<{ path?: string; query?: string }>) =>
    ok({ data: `weixin://dl/business/?${new URLSearchParams({ path: must(data.path, '缺少页面路径'), query: data.query ?? '' })}` }),

  '/infoTemplate/list-template-keyword.json': () => ok({ data: keywords }),
  '/infoTemplate/detail.json': (call) => ok({ data: ownTemplate(call) }),

  '/infoTemplate/add-template.json': ({ data, user }: Call<{ bizType?: string }>) => {
    textTemplates.add({ userId: user.userId, bizType: must(data.bizType, '缺少模板类型'), content: contentIn(data) });
    return ok();
  },

  '/infoTemplate/save.json': (call) => {
    textTemplates.update(ownTemplate(call).id, { content: contentIn(call.data) });
    return ok();
  },

  '/infoTemplate/delete.json': (call) => {
    textTemplates.remove(ownTemplate(call).id);
    return ok();
  },

  '/house/initialize-share-ai-text-generation.json': listing(({ houseId }) => ({ data: { houseId } })),

  '/house/share-ai-text-generation.json': json(
    listing((subject, { data: { style, sellingPoint } }) => {
      // The single quotes matter: the `${…}` marks are placeholders for `filled`, not JavaScript
      // expressions.
      const body = filled('${区域}的${小区}，${户型}，${面积}，${价格}。', subject);
      // Without a style the brackets vanish as well, and an empty selling point gives way to the
      // one among the subject's facts.
      const lines = [
        `${style ? `【${style}】` : ''}${openings[written++ % openings.length]}`,
        body,
        `${sellingPoint || subject.facts.卖点}，想看房随时找我。`,
      ];
      return { data: { content: lines.join('\n') } };
    }),
  ),
});
