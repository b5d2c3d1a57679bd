/*
 * Serves the posters agents share and the ones a company uploads for itself. The system poster
 * lists differ only in which posters they pick and in what order, and all go through `posterPage`,
 * which cuts the page and trims the fields. Company posters are kept per company, and adding or
 * deleting one needs the right checked by `mayManage`. A dated company poster gives way to a new
 * one for the same day only when the request says so.
 */
import { now } from '../../frame/dates';
import { endpoints, must, ok, refuse, type Call, type Fields } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import {
  companyPosterOn,
  companyPosters,
  holidayToday,
  posterOfToday,
  systemPosters,
  type SystemPoster,
} from '../../world/poster/loginPosters';
import { codePicture, portalPage } from '../../world/share/links';
import { may } from '../../world/staff/rights';
import { profileOf, type Staff } from '../../world/staff/staff';

/**
 * Fixed for system posters: `posterPage` passes on only the page number, so a size in the request
 * has no effect.
 */
const pageLength = 8;
/**
 * The type numbers the app sends. The kind 今日 isn't among them and is reached through its own
 * endpoint.
 */
const kinds: Record<string, SystemPoster['kind']> = { 1: '广告', 2: '励志', 3: '节日', 4: '招聘' };

function posterPage(posters: SystemPoster[], { current }: Fields) {
  // The page is cut first, so only its records are reduced to id and picture.
  const page = pageOf(posters, { current, size: pageLength });
  return ok({ data: { ...page, records: page.records.map(({ loginPosterId, url }) => ({ loginPosterId, url })) } });
}

const pageOfKind = (kind: SystemPoster['kind'], data: Fields) =>
  posterPage(
    systemPosters.find((poster) => poster.kind === kind),
    data,
  );

/**
 * Throws instead of returning false, so callers just call it before doing any work.
 */
const mayManage = (user: Staff) => must(may(user, 'uploadCorpLoginPoster'), '你没有管理公司海报的权限');

/** Pictures that agents share every day, with their own name printed on them. */
export default endpoints({
  '/user/get-login-poster.json': ({ user }) =>
    ok({
      data: {
        loginPoster: posterOfToday(user),
        portalUrl: codePicture(portalPage(user, '/')),
        userName: user.userName,
        userTel: user.tel,
      },
    }),

  '/login-poster/holiday-or-today-login-poster-init.json': () => {
    // No holiday today leaves the id and title undefined and turns `isHoliday` to false.
    const holiday = holidayToday();
    return ok({ data: { havaData: true, isHoliday: !!holiday, holidayId: holiday?.holidayId, title: holiday?.title } });
  },

  '/login-poster/list-today-login-poster.json': ({ data }) => pageOfKind('今日', data),

  '/login-poster/list-holiday-login-poster.json': ({ data }) =>
    posterPage(
      systemPosters.find(({ holidayId }) => holidayId === Number(data.holidayId)),
      data,
    ),

  '/login-poster/list-login-poster-by-type.json': ({ data }) => pageOfKind(must(kinds[textOf(data.type)], '没有该类海报'), data),

  '/login-poster/list-hot-login-poster.json': ({ data }) =>
    posterPage(
      systemPosters.all().sort((one, other) => other.downloads - one.downloads),
      data,
    ),

  '/login-poster/list-latest-login-poster.json': ({ data }) => posterPage(systemPosters.all().reverse(), data),

  '/login-poster/increase-download-num.json': ({ data }) => {
    // Refuses an unknown id, so the update below has a poster whose count it can raise by one.
    const poster = must(systemPosters.get(data.loginPosterId), '海报不存在');
    systemPosters.update(poster.loginPosterId, { downloads: poster.downloads + 1 });
  },

  '/login-poster/list-corp-login-poster.json': ({ data, user }) => {
    // The reverse puts the posters added last on the first page.
    const own = companyPosters.find(({ corpId }) => corpId === user.corpId).reverse();
    const page = pageOf(own, data);
    // The ids of company and uploader are left out, and the uploader's name and picture take their
    // place.
    const records = page.records.map((poster) => {
      const { userName, avatarUrl } = profileOf(poster.createUserId)!;
      return { ...omit(poster, 'corpId', 'createUserId'), createUserName: userName, avatarUrl };
    });
    return ok({ data: { ...page, records } });
  },

  // The service spells these two paths with ".josn".
  '/login-poster/add-corp-login-poster.josn': ({ data, user }: Call<{ url?: string; day?: string }>) => {
    mayManage(user);
    const url = must(data.url, '请上传图片');
    // A poster without a day skips this lookup, so it neither collides with nor replaces another.
    const taken = data.day ? companyPosterOn(user, data.day) : undefined;
    // `String` accepts both `true` and the text 'true'. Otherwise the refusal carries its own
    // code, 112, and the existing poster stays; sending the request again with `replace` goes
    // through.
    if (taken && String(data.replace) !== 'true') return refuse('该日期已有公司海报', 112);
    // The old poster goes before the new one is added, so the day isn't left with both.
    if (taken) companyPosters.remove(taken.id);
    companyPosters.add({ corpId: user.corpId, url, day: data.day ?? '', createTime: now(), createUserId: user.userId });
    return ok();
  },

  '/login-poster/del-corp-login-poster.josn': ({ data, user }) => {
    mayManage(user);
    // The company is part of the search, so another company's poster gets the same answer as one
    // that doesn't exist.
    const poster = must(
      companyPosters.first(({ id, corpId }) => id === Number(data.id) && corpId === user.corpId),
      '海报不存在',
    );
    companyPosters.remove(poster.id);
    return ok();
  },
});
