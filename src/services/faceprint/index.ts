import { watch } from 'vue';
import { forgetWithUser } from '@/app/memory';
import { open, stack, topRoute } from '@/app/stack';
import { onShown } from '@/platform/lifecycle';
import { getStorage, setStorage } from '@/platform/storage';
import { form } from '@/utils/api';
import { commaList } from '@/utils/lists';
import { request, type ApiReply } from '@/utils/request';

interface InitData {
  /** Minutes between two checks. */
  interval?: number;
  verifyToken?: string;
}

export const getInitData = form<ApiReply<InitData>>('/faceprint/get-init-data.json');
export const faceprintAccomplish = (verifyToken: string) => request(`/faceprint/accomplish.json?verifyToken=${verifyToken}`);

const facePrintExemptUserIds = commaList(import.meta.env.VITE_FACE_EXEMPT_USER_IDS);

/** The storage key for who passed the last check, and when, in ms. */
export const lastRunTimeCacheKey = 'last_run_face_print_time';
const lastUserKey = 'last_run_face_print_user';

const page = '/pages/facePrint/facePrint';

interface Check {
  /** The user who must be checked, and how often, in ms. Undefined while nobody must be. */
  duty?: { user: number; interval: number };
  /** The user has passed since the start of the app. One pass is enough. */
  passed?: boolean;
  /** The last request that came from outside while the check was open. */
  waiting?: () => void;
}

let check: Check = {};
forgetWithUser(() => (check = {}));

export const stopsScheduleFacePrintCheck = () => void (check.duty = undefined);

/** From now on the user must pass a face check each time the company's interval is over. */
export async function enableFacePrint(user: number) {
  if (facePrintExemptUserIds.includes(String(user))) return;
  const { data } = await getInitData().catch(() => ({ data: undefined }));
  if (data?.interval === undefined) return;
  check.duty = { user, interval: data.interval * 60_000 };
  scheduleFacePrintCheck();
}

const isChecking = () => stack.some(({ route }) => route.path === page);

export function scheduleFacePrintCheck() {
  const { duty, passed } = check;
  // On the login page nobody is signed in, and the page will soon reset the check.
  if (!duty || passed || isChecking() || topRoute() === 'pages/login/index') return;
  const lastRun = getStorage(lastUserKey) === duty.user ? Number(getStorage(lastRunTimeCacheKey)) || 0 : 0;
  if (Date.now() - lastRun >= duty.interval) open(page);
}

onShown(scheduleFacePrintCheck);

/** Events from outside must not close or cover the check, so `run` waits until the user has passed. */
export function afterFaceCheck(run: () => void) {
  if (isChecking()) check.waiting = run;
  else run();
}

/** If the check was closed without a pass, for example by a typed address, it opens again. */
function afterClosing() {
  scheduleFacePrintCheck();
  if (isChecking()) return;
  if (check.passed) check.waiting?.();
  check.waiting = undefined;
}

// This runs after all other watchers, because the address bar must first see the page that is open in between.
watch(isChecking, (stands) => stands || afterClosing(), { flush: 'post' });

export function rememberPass() {
  check.passed = true;
  setStorage(lastRunTimeCacheKey, Date.now());
  setStorage(lastUserKey, check.duty?.user);
}
