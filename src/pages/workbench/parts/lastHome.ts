import { lastHomeKey } from '@/app/memory';
import { useGlobal } from '@/modules/global';
import { getStorage, setStorage } from '@/platform/storage';
import { getToken } from '@/utils/request';
import type { Layout, Today } from './home';

type Global = ReturnType<typeof useGlobal>;

interface LastHome extends Pick<Global, 'user' | 'corp' | 'corpCert' | 'pendingCount' | 'auditCount'> {
  layout: Layout;
  today: Today;
  /** The day that the figures belong to. */
  date: string;
}

/** A name for the present day. */
export const dateOf = () => new Date().toDateString();

/** What the workbench showed last. At its next start the app shows this until the service has answered. */
export function recallHome(): Partial<Pick<LastHome, 'layout' | 'today'>> {
  const last = getToken() ? getStorage<LastHome>(lastHomeKey) : undefined;
  // Another version of the app may have kept something else.
  if (!last?.layout?.auth || !last.user) return {};
  const global = useGlobal();
  const { layout, today, date, ...signedIn } = last;
  if (!global.user.userId) global.updateGlobal({ ...signedIn, auth: layout.auth });
  else if (global.user.userId !== last.user.userId) return {};
  return { layout, today: date === dateOf() ? today : undefined };
}

export function rememberHome(layout: Layout, today: Today) {
  const { user, corp, corpCert, pendingCount, auditCount } = useGlobal();
  const last: LastHome = { user: { ...user, isSafe: undefined }, corp, corpCert, pendingCount, auditCount, layout, today, date: dateOf() };
  setStorage(lastHomeKey, last);
}
