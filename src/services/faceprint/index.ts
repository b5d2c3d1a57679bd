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

/** When somebody last proved who they are, in ms, and who it was. */
export const lastRunTimeCacheKey = 'last_run_face_print_time';
const lastUserKey = 'last_run_face_print_user';

const page = '/pages/facePrint/facePrint';

interface Check {
  /** Whom the company wants checked, and how often, in ms. Absent while nobody must be. */
  duty?: { user: number; interval: number };
  /** A run of the app asks for one pass. */
  passed?: boolean;
  /** What was last asked for while the check stood. */
  waiting?: () => void;
}

let check: Check = {};
forgetWithUser(() => (check = {}));

export const stopsScheduleFacePrintCheck = () => void (check.duty = undefined);

/** From now on the user proves by their face who they are, each time the company's interval has passed. */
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
  // On the login page nobody is signed in, and it is about to forget the check.
  if (!duty || passed || isChecking() || topRoute() === 'pages/login/index') return;
  const lastRun = getStorage(lastUserKey) === duty.user ? Number(getStorage(lastRunTimeCacheKey)) || 0 : 0;
  if (Date.now() - lastRun >= duty.interval) open(page);
}

onShown(scheduleFacePrintCheck);

/** Nothing from outside closes or covers the check: it waits until the user has passed. */
export function afterFaceCheck(run: () => void) {
  if (isChecking()) check.waiting = run;
  else run();
}

/** A check that closed without a pass, such as by an address that the user typed, opens again. */
function afterClosing() {
  scheduleFacePrintCheck();
  if (isChecking()) return;
  if (check.passed) check.waiting?.();
  check.waiting = undefined;
}

// Last of all: the address bar has to see the page that stands meanwhile.
watch(isChecking, (stands) => stands || afterClosing(), { flush: 'post' });

export function rememberPass() {
  check.passed = true;
  setStorage(lastRunTimeCacheKey, Date.now());
  setStorage(lastUserKey, check.duty?.user);
}
