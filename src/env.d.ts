/// <reference types="vite/client" />

declare module 'virtual:icons.css';
declare module 'virtual:icons-start.css';

/** Settings of a build; each may be left out. */
interface ImportMetaEnv {
  /** "prod", "beta" or "local". */
  readonly VITE_ENV?: string;
  readonly VITE_API_ROOT?: string;
  readonly VITE_PUBLISH_ROOT?: string;
  readonly VITE_BETA_API_ROOT?: string;
  readonly VITE_BETA_PUBLISH_ROOT?: string;
  readonly VITE_BACKUP_API_ROOT?: string;
  readonly VITE_FILE_HOST?: string;
  readonly VITE_SECOND_FILE_HOST?: string;
  readonly VITE_SHORT_FILE_HOST?: string;
  /** Endpoint and name of the object store's bucket. */
  readonly VITE_BUCKET_HOST?: string;
  readonly VITE_BUCKET_NAME?: string;
  /** Two hosts of short links into mini programs, joined by a comma; the second is tried when the first fails. */
  readonly VITE_MINI_LINK_HOSTS?: string;
  /** Where WeChat turns a link into a page of a mini program, and the host of its official accounts' articles. */
  readonly VITE_WX_JUMP_ROOT?: string;
  readonly VITE_WX_ARTICLE_HOST?: string;
  /** Address of map tiles in GCJ-02, with "{z}", "{x}" and "{y}", and the credit that their provider asks for. */
  readonly VITE_MAP_TILES?: string;
  readonly VITE_MAP_ATTRIBUTION?: string;
  readonly VITE_PACKAGE_NAME?: string;
  /** The app at WeChat's open platform. `npm run android` and `npm run ios` set both, from PHONE_WECHAT_…. */
  readonly VITE_WECHAT_APP_ID?: string;
  readonly VITE_WECHAT_UNIVERSAL_LINK?: string;
  /** Icons of companies that the phone build contains besides the default one, joined by commas: "icon7,icon12". */
  readonly VITE_APP_ICONS?: string;
  /** RSA public key (PEM) that checks the signature of resource packages. With it, the app refuses packages without a valid signature. */
  readonly VITE_UPDATE_PUBLIC_KEY?: string;
  /** What unlocks the debug console: a pass phrase of 15 letters and digits, and the prefix of the unlock texts ("d:"). */
  readonly VITE_DEBUG_PASS_PHRASE?: string;
  readonly VITE_DEBUG_MARK?: string;
  /** Address of the log service, "{project}" standing for the log project: https://{project}.example.com. */
  readonly VITE_LOG_ENDPOINT?: string;
  readonly VITE_LOG_SESSION_ID?: string;
  /** Display name and file-host folder of a white-label edition. */
  readonly VITE_EDITION_NAME?: string;
  readonly VITE_EDITION_FOLDER?: string;
  /** Lists of user ids, joined by commas. */
  readonly VITE_REVIEW_USER_IDS?: string;
  /** The account of the app stores' reviewers: it is shown no news and no offers. */
  readonly VITE_STORE_REVIEW_USER_ID?: string;
  /** Where the desktop client is downloaded. */
  readonly VITE_DESKTOP_CLIENT_URL?: string;
  /** The short-video platform's web root, and the host of its pages for phones. */
  readonly VITE_DOUYIN_WEB_ROOT?: string;
  readonly VITE_DOUYIN_MOBILE_HOST?: string;
  /** The tutorials behind "取好昵称", "写好简介" and "入门学习". */
  readonly VITE_TUTORIAL_NICKNAME_URL?: string;
  readonly VITE_TUTORIAL_PROFILE_URL?: string;
  readonly VITE_TUTORIAL_BASICS_URL?: string;
  /** Users who are not shown the new-media tools. */
  readonly VITE_TOOLBOX_HIDDEN_USER_IDS?: string;
  /** The article behind "市场动态". */
  readonly VITE_MARKET_NEWS_URL?: string;
  /** Users who are not offered AI-written texts. */
  readonly VITE_AI_EXEMPT_USER_IDS?: string;
  /** Users whose phones keep their icon at sign-in. */
  readonly VITE_ICON_EXEMPT_USER_IDS?: string;
  /** Users who may sign in without a device id. */
  readonly VITE_DEVICE_EXEMPT_USER_IDS?: string;
  /** Users who need no face check, and the page of the check for all others. */
  readonly VITE_FACE_EXEMPT_USER_IDS?: string;
  readonly VITE_FACE_CHECK_URL?: string;
  /** The operator's hotlines, the app's record number and the site of the authority that keeps it. */
  readonly VITE_COMPLAINT_TEL?: string;
  readonly VITE_SERVICE_TEL?: string;
  readonly VITE_RECORD_NUMBER?: string;
  readonly VITE_RECORD_SITE?: string;
  /** Keeps `window.device`, the simulated phone for tests, in a production build. */
  readonly VITE_BENCH?: string;
}
