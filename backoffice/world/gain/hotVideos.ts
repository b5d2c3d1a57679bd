/*
 * Seeds 72 made-up videos whose figures hang together, and makes up the comments under one of them
 * on demand. Six authors take turns, so each has twelve videos. Likes are drawn first; comments,
 * shares and new fans are fractions of them, and enquiries a fraction of the comments. Comments
 * are not stored: commentsOn builds them at each call from the video's id, comment count and
 * publishing time.
 */
import { between, minutesAgo, now } from '../../frame/dates';
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { sections } from '../estate/sections';

/**
 * Name and follower count. The position also numbers the avatar (800 to 805) and the secUserId, so
 * reordering gives an author another picture.
 */
const authors = [
  ['小周看房', 620],
  ['阿宁的房产笔记', 2400],
  ['老许说楼市', 5600],
  ['跟着麦子去探房', 18_500],
  ['安家说房', 73_000],
  ['大杭选房指南', 326_000],
] as const;

const topics = [
  '南向三房，采光好到不想走',
  '总价不高的小两居，首套可以看看',
  '带你看一套刚装修好的婚房',
  '下楼就是地铁，通勤党的福音',
  '业主诚心卖，进门就是大客厅',
];
const remarks = [
  '总价多少？',
  '还在吗，想周末去看看',
  '首付要几成',
  '这个户型不错',
  '对口哪个小学？',
  '有没有小一点的',
  '物业费贵不贵',
  '已私信',
  '几楼？有电梯吗',
  '得房率多少',
  '满五年了吗',
  '带车位吗',
  '离地铁站走路多久',
  '能用公积金吗',
  '求户型图',
  '哪一年交付的',
];
const viewers = '半糖 一只阿柴 北岛的风 木木 今天也要早睡 西湖边的猫 小满 老陈 桂花糕 阿哲 攒钱买房中 南风 运河夜跑 七七'.split(' ');

/** Short videos about homes, of the last thirty days; a third of them of the last day. */
export const hotVideos = table('id', () => {
  const luck = chance(183);
  return Array.from({ length: 72 }, (_, index) => {
    const author = index % authors.length;
    const [bloggerName, followerCount] = authors[author]!;
    const { sectionName, zone } = luck.pick(sections.find(({ sectionType }) => sectionType.includes('住宅')));
    const topic = luck.pick(topics);
    // Nineteen digits are more than a JavaScript number holds exactly, so the id stays a string.
    const videoId = `74000000000000${10_001 + index}`;
    // The power of 0.3 narrows the gap between authors: 620 followers give a factor of about 6.9,
    // and 326,000 only about 45.
    const likeCnt = luck.int(80, 400) + Math.round(followerCount ** 0.3 * luck.int(10, 600));
    const commentCnt = 6 + Math.round(likeCnt / luck.int(15, 40));
    return {
      id: index + 1,
      videoId,
      bloggerName,
      followerCount,
      likeCnt,
      commentCnt,
      avatarThumb: `/files/avatar/${800 + author}.png`,
      secUserId: `demo-author-${author + 1}`,
      totalFavorited: followerCount * 9,
      awemeNum: 40 + author * 57,
      title: `${zone}${sectionName}，${topic}`,
      coverUrl: `/files/photo/${luck.pick(['living', 'bedroom', 'facade', 'garden'])}/${index + 1}.jpg`,
      schemaUrl: `snssdk1128://aweme/detail/${videoId}`,
      videoDuration: luck.int(25, 200) * 1000,
      publishTime: minutesAgo(index < 24 ? luck.int(60, 1200) : luck.int(1500, 29 * 1440)).slice(0, 16),
      consultNum: Math.round((commentCnt * luck.int(30, 80)) / 100),
      shareCnt: Math.round(likeCnt / luck.int(8, 20)),
      netNewFans: Math.round(likeCnt / luck.int(6, 25)),
      /** The spoken text. */
      spoken: `今天带大家看的是${zone}的${sectionName}，${topic}。房子很好，交通方便，绝对是这一片最好的户型，以后肯定升值。想看房的朋友加微信。`,
    };
  });
});

type HotVideo = ReturnType<typeof hotVideos.all>[number];

/**
 * Exactly commentCnt entries, so the list agrees with the count shown on the video. Viewers'
 * avatars start at 820, clear of the authors' pictures.
 */
export function commentsOn({ id, commentCnt, publishTime }: HotVideo) {
  const luck = chance(id);
  return Array.from({ length: commentCnt }, () => {
    const viewer = luck.int(0, viewers.length - 1);
    return {
      nickName: viewers[viewer],
      avatarUrl: `/files/avatar/${820 + viewer}.png`,
      content: luck.pick(remarks),
      commentTime: between(luck, publishTime, now()).slice(0, 16),
    };
  }).sort((one, other) => other.commentTime.localeCompare(one.commentTime));
}
