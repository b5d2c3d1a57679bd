import { commaList } from '@/utils/lists';

const settings = import.meta.env;

export const douyin = {
  webRoot: settings.VITE_DOUYIN_WEB_ROOT || 'https://www.douyin.com',
  mobileHost: settings.VITE_DOUYIN_MOBILE_HOST || 'm.douyin.com',
};

const searchFor = (words: string) => `${douyin.webRoot}/search/${encodeURIComponent(words)}`;

/** A tutorial without its own link is opened as a search. */
export const tutorials = {
  nickname: settings.VITE_TUTORIAL_NICKNAME_URL || searchFor('房产账号怎么取昵称'),
  profile: settings.VITE_TUTORIAL_PROFILE_URL || searchFor('房产账号简介怎么写'),
  basics: settings.VITE_TUTORIAL_BASICS_URL || searchFor('房产短视频入门'),
};

export const toolboxHiddenFrom = commaList(settings.VITE_TOOLBOX_HIDDEN_USER_IDS);
