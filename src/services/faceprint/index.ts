import { watch } from 'vue';
import { forgetWithUser } from '@/app/memory';
import { open, stack, topRoute } from '@/app/stack';
import { onShown } from '@/platform/lifecycle';
import { getStorage, setStorage } from '@/platform/storage';
import { form } from '@/utils/api';
import { commaList } from '@/utils/lists';
import { getToken, request, type ApiReply } from '@/utils/request';

interface InitData {
  /** Minutes between two checks. */
  interval?: number;
  verifyToken?: string;
}

export const getInitData = form<ApiReply<InitData>>('/faceprint/get-init-data.json');
export const faceprintAccomplish = (verifyToken: string) => request(`/faceprint/accomplish.json?verifyToken=${verifyToken}`);

const facePrintExemptUserIds = commaList(import.meta.env.VITE_FACE_EXEMPT_USER_IDS);

/** When somebody last proved who they are, in ms, and who it was. */
export const lastRunTimeCacheKey = 'last_run_face_print_time';
const lastUserKey = 'last_run_face_print_user';

const page = '/pages/facePrint/facePrint';

let user: number | undefined;
/** In ms; none while nobody must be checked. */
let interval: number | undefined;
/** A run of the app asks for one pass. */
let opened = false;
let listens = false;
let passed = false;
/** What was last asked for while the check stood. */
let waiting: (() => void) | undefined;

export const stopsScheduleFacePrintCheck = () => void (interval = undefined);

forgetWithUser(() => {
  stopsScheduleFacePrintCheck();
  opened = passed = false;
  waiting = undefined;
});

/** From now on the user proves by their face who they are, each time the company's interval has passed. */
export async function enableFacePrint(userId: number) {
  if (facePrintExemptUserIds.includes(String(userId))) return;
  const { data } = await getInitData().catch(() => ({ data: undefined }));
  if (data?.interval === undefined) return;
  user = userId;
  interval = data.interval * 60_000;
  if (!listens) onShown(scheduleFacePrintCheck);
  listens = true;
  scheduleFacePrintCheck();
}

export function scheduleFacePrintCheck() {
  if (interval === undefined || opened || !getToken()) return;
  const lastRun = getStorage(lastUserKey) === user ? Number(getStorage(lastRunTimeCacheKey)) || 0 : 0;
  if (Date.now() - lastRun < interval || topRoute() === page.slice(1)) return;
  opened = true;
  open(page);
}

const isChecking = () => stack.some(({ route }) => route.path === page);

/** Nothing from outside closes or covers the check: it waits until the user has passed. */
export function afterFaceCheck(run: () => void) {
  if (isChecking()) waiting = run;
  else run();
}

/** A check that closed without a pass, such as by an address that the user typed, opens again. */
function afterClosing() {
  if (!passed) {
    opened = false;
    scheduleFacePrintCheck();
    if (isChecking()) return;
  }
  if (passed) waiting?.();
  waiting = undefined;
}

// Last of all: the address bar has to see the page that stands meanwhile.
watch(isChecking, (stands) => stands || afterClosing(), { flush: 'post' });

export function rememberPass() {
  passed = true;
  setStorage(lastRunTimeCacheKey, Date.now());
  setStorage(lastUserKey, user);
}
