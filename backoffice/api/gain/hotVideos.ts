/*
 * Lists popular short videos and offers simple text tools for writing one. The lists and details
 * hold back the spoken text; it is given out only by the extraction endpoint, which finds the
 * video through the link pasted by the user. The word tools work on fixed lists and store nothing.
 */
import { daysAgo } from '../../frame/dates';
import { endpoints, json, must, ok } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { pageOf } from '../../frame/paging';
import { commentsOn, hotVideos } from '../../world/gain/hotVideos';

/**
 * The position is the meaning: sortType 1 picks the first field, 4 the last. Reordering these
 * changes what clients get.
 */
const orders = ['consultNum', 'likeCnt', 'commentCnt', 'netNewFans'] as const;

// The text tools know only these words.
const sensitiveWords = ['升值', '学区房', '加微信', '投资回报', '风水', '最好'];
const bannedWords = ['最好', '绝对', '第一', '稳赚不赔', '零首付', '包过户'];
/**
 * Applied from top to bottom, each on the result of the one before. 绝对是最好的 first becomes 称得上最好的
 * and then 称得上少有的好.
 */
const betterWords = {
  房子很好: '房子保养得很用心',
  交通方便: '出门就有地铁和公交',
  绝对是: '称得上',
  最好的: '少有的好',
  以后肯定升值: '住着舒心',
  加微信: '在评论区留言',
  便宜: '价格实在',
};

const videoOf = (id: unknown) => must(hotVideos.get(id), '视频不存在');
/**
 * Missing text and text of blanks only are refused; otherwise the trimmed text is returned.
 */
const textIn = (text: unknown) => must(String(text ?? '').trim(), '请填写内容');

/** Short videos that brought many enquiries, and tools that help to write one. */
export default endpoints({
  '/kiv-hot-video/hot-list.json': ({ data }) => {
    // Counting starts at 1. A sortType of 0, 5 or a word finds no field and is refused before the
    // list is searched.
    const order = must(orders[Number(data.sortType) - 1], '排序方式不正确');
    const since = daysAgo(Number(data.days) || 1);
    // The lower bound is included and the upper one is not, so with ranges of 0 to 1000 and 1000
    // to 5000 a video with 1000 followers appears only in the second.
    const [least, most] = [Number(data.followerCountBegin ?? 0), Number(data.followerCountEnd ?? Infinity)];
    const found = hotVideos
      .find(({ publishTime, followerCount }) => publishTime >= since && followerCount >= least && followerCount < most)
      .sort((one, other) => other[order] - one[order]);
    return ok({ data: pageOf(found, { current: data.pageNo }).records.map((video) => omit(video, 'spoken')) });
  },

  '/kiv-hot-video/hot-detail.json': ({ data }) => ok({ data: omit(videoOf(data.id), 'spoken') }),

  '/kiv-hot-video/hot-comment-list.json': ({ data }) => {
    const offset = Number(data.offset) || 0;
    return ok({ data: commentsOn(videoOf(data.awemeId)).slice(offset, offset + 10) });
  },

  '/kiv-hot-video/extract-text.json': json(({ data }) => {
    // The pasted text may hold more than the link, because it only has to contain a known videoId.
    const video = hotVideos.first(({ videoId }) => textIn(data.videoUrl).includes(videoId));
    return ok({ data: { text: must(video, '本地后台只能提取爆款视频列表中的视频').spoken } });
  }),

  '/kiv-hot-video/optimize-text.json': json(({ data }) => {
    const text = Object.entries(betterWords).reduce((better, [word, other]) => better.replaceAll(word, other), textIn(data.text));
    return ok({ data: { text: `${text}\n关注我，每天带你看一套好房。` } });
  }),

  '/kiv-hot-video/detect-prohibited-words.json': json(({ data }) => {
    // Reports each listed word once, however often it occurs. 最好 stands in both lists and so
    // appears under both headings.
    const found = (words: string[]) => words.filter((word) => textIn(data.text).includes(word));
    return ok({ data: { result: { 敏感词: found(sensitiveWords), 禁用词: found(bannedWords) } } });
  }),
});
