import { defineStore } from 'pinia';
import { enterCompany, forgetUser } from '@/app/memory';
import type { RoutePath, TabArea } from '@/app/pages';
import { relaunch } from '@/app/stack';
import { closeSplash } from '@/platform/splash';
import { getStorage, setStorage } from '@/platform/storage';
import { system } from '@/platform/system';
import { loginApi } from '@/services/account/login';
import { userApi } from '@/services/account/user';
import type {
  AuditAuth,
  Auth,
  Corp,
  CorpCert,
  CorpCity,
  MessageSwitches,
  Portal,
  Setting,
  User,
  UserInfo,
  WxGetCust,
} from '@/services/account/user';
import { fileUrl } from '@/utils/config';
import { qzCheatFn } from '@/utils/edition';
import { getToken, type ApiReply } from '@/utils/request';
import { optional } from '@/utils/replies';

interface Tab {
  text: string;
  pagePath: RoutePath;
  iconPath: string;
  selectedIconPath: string;
  isDot?: boolean;
  count?: number;
}

const tab = (text: string, area: TabArea, icon: string): Tab => ({
  text,
  pagePath: `/pages/${area}/index`,
  iconPath: fileUrl(`erp/app/static/tabbar-ico-${icon}.png`),
  selectedIconPath: fileUrl(`erp/app/static/tabbar-ico-${icon}-ed.png`),
});

const tabs = () => [
  tab('房源', 'houseList', 'house'),
  tab('客源', 'custList', 'cust'),
  tab('工作台', 'workbench', 'workbench'),
  tab('消息', 'message', 'message'),
  tab('获客', 'gainList', 'gain'),
];

const rightsLifetime = 300_000;
const hintClosedKey = 'hideLockProcess';

const state = () => ({
  corp: {} as Corp,
  user: {} as User,
  /** The service has confirmed the user. Before that, `user` may be the one that the phone remembers. */
  isUserLoaded: false,
  setting: {} as Setting,
  city: {} as CorpCity,
  portal: {} as Portal,
  iconId: undefined as number | undefined,
  auth: {} as Auth,
  corpCert: {} as CorpCert,
  /** When the rights were last loaded, in ms. */
  update: 0,
  auditAuth: {} as AuditAuth,
  /** When the service was last asked for unread messages, in ms. */
  unreadAsked: 0,
  originId: '',
  privateSale: {} as { name?: string; tel?: string },
  msgConfig: { addHouse: true, housePriceChange: true, houseturnInvalid: true } as MessageSwitches,
  wxGetCust: { init: false } as WxGetCust,
  pendingCount: 0,
  auditCount: 0,
  list: tabs(),
  lockProcess: false,
  noNetAuthVisiable: false,
  /** Uploads in progress: no form with pictures is saved meanwhile. */
  imageUploading: 0,
  /** Changes when every recording must stop. */
  paused: 0,
});

/** Stores the data of an `ok` reply; a refusal or a failure leaves the state as it was. */
async function take<Data>(call: Promise<ApiReply<Data>>, store: (data: Data) => void) {
  const reply = await optional(call);
  if (reply?.data !== undefined) store(reply.data);
  return !!reply;
}

async function showCompanyIcon(info?: UserInfo) {
  if (info?.iconId) await (await import('@/utils/changeIcon')).showCompanyIcon(info);
}

let nextTry: ReturnType<typeof setTimeout>;

/**
 * Without the user, the company card, the watermark and push don't work. So the user is loaded again after a failure, while
 * somebody is signed in.
 */
function askAgain() {
  clearTimeout(nextTry);
  nextTry = setTimeout(() => {
    const global = useGlobal();
    if (getToken() && !global.isUserLoaded) void global.initUserInfo();
  }, 5000);
}

/** The rights also say whether the user needs a face check. Most first pages load them at once; for the others, this does. */
function askForRights() {
  setTimeout(() => {
    const global = useGlobal();
    if (global.isUserLoaded) void optional(global.initUserAuth());
  }, 2000);
}

/** The signed-in user and company with their settings and rights, and what the tab pages show of them. */
export const useGlobal = defineStore('global', {
  state,
  actions: {
    async initUserInfo() {
      try {
        const { data } = await userApi.getUserInfo();
        if (!data?.user) throw new Error('The reply lacks the user');
        if (this.user.userId && this.user.userId !== data.user.userId) forgetUser();
        const { corp = {}, city = {}, setting = {}, iconId, guideStatus } = data;
        if (corp.corpId) enterCompany(corp.corpId);
        void closeSplash();
        this.updateGlobal({
          corp,
          city,
          setting,
          iconId,
          user: { ...data.user, dataOverprint: data.dataOverprint },
          isUserLoaded: true,
          portal: { ...data.portal, wxGetCustOpen: data.wxGetCust?.openStatus === 1 },
        });
        void this.initOriginId();
        void this.initMessageConfig();
        void this.initMessageUnread();
        void this.initCheckSafe();
        if ((guideStatus ?? 6) < 6) relaunch('/pages/guide/index');
        void import('@/utils/push').then(({ pushInit }) => pushInit());
        qzCheatFn(data.user.userId!);
        askForRights();
        return data;
      } catch (error) {
        console.warn('初始化用户信息失败', error);
        askAgain();
      }
    },

    async loginUserByPreToken(account: { preToken: string; userId: number }) {
      const reply = await loginApi.loginUser(account);
      if (reply.code === 1) void this.initUserInfo().then(showCompanyIcon);
      return reply;
    },

    /** Loads the rights when they are older than five minutes or `force` is set; rejects when that fails. */
    async initUserAuth(force = false) {
      const now = Date.now();
      if (!force && now - this.update < rightsLifetime) return;
      const { data } = await userApi.getCurrentUserWithAuth();
      if (!data) throw new Error('No rights in the reply');
      this.updateGlobal({ auth: data, corpCert: data.corpCert ?? {}, update: now });
      const userId = data.user?.userId ?? this.user.userId;
      if (data.enableFaceprint && userId) void import('@/services/faceprint').then(({ enableFacePrint }) => enableFacePrint(userId));
    },

    async initAuditAuth() {
      await take(userApi.getAuditAuth(), (data) => (this.auditAuth = data));
    },

    async initCheckSafe() {
      await take(userApi.checkPasswordSafety(), ({ isSafe }) => (this.user = { ...this.user, isSafe }));
    },

    async initOriginId() {
      try {
        this.originId = (await userApi.getPortalXcxOriginId()).data ?? '';
        this.privateSale = (await userApi.getCrmUserInfo()) || {};
      } catch (error) {
        console.warn('initOriginId', error);
      }
    },

    async initWxGetCust({ callback }: { callback?: (state: WxGetCust) => void } = {}) {
      try {
        const { data } = await userApi.initWxGetCustInfo();
        if (data) this.wxGetCust = data;
        callback?.(this.wxGetCust);
      } catch (error) {
        console.warn('initWxGetCust', error);
      }
    },

    async initMessageUnread({ callback }: { callback?: (reply: ApiReply) => void } = {}) {
      this.unreadAsked = Date.now();
      const reply = await userApi.initMessageList().catch((failure) => void console.warn('initMessageUnread', failure));
      if (reply) callback?.(reply);
      if (reply?.ok) this.updateMessageTabbar(reply.data);
    },

    async initMessageConfig() {
      await take(userApi.initMessageAcceptConfig(), ({ addHouse, housePriceChange, houseturnInvalid }) =>
        this.updateMsgConfig({ addHouse, housePriceChange, houseturnInvalid }),
      );
    },

    async initWorkbenchCount() {
      return take(userApi.initWorkbenchCount(), ({ pendingCount, auditCount }) => this.updateGlobal({ pendingCount, auditCount }));
    },

    updateGlobal(fields: Partial<ReturnType<typeof state>>) {
      this.$patch((current) => void Object.assign(current, fields));
    },
    updateAvatar({ avatarUrl }: { avatarUrl: string }) {
      this.user.avatarUrl = avatarUrl;
    },
    updateImageUploading(uploads: number) {
      this.imageUploading = uploads;
    },
    updateMsgConfig(switches: Partial<MessageSwitches>) {
      Object.assign(this.msgConfig, switches);
    },
    pauseAudio() {
      this.paused = Math.random();
    },
    showNoNetAuth(shown: boolean) {
      this.noNetAuthVisiable = shown;
    },
    updateMessageTabbar(unread: unknown) {
      Object.assign(this.list[3]!, { isDot: !!unread, count: unread ? 1 : 0 });
    },
    /** Android may stop an app while the screen is locked. This shows the user how to prevent it. */
    initLockProcess() {
      this.lockProcess = system.platform === 'android' && !getStorage(hintClosedKey);
    },
    closeLockProcess() {
      setStorage(hintClosedKey, true);
      this.lockProcess = false;
    },
    /** Called before a new sign-in: all data of the former user is removed. */
    clear: forgetUser,
  },
});
