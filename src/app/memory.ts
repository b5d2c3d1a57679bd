import { getActivePinia, type PiniaPluginContext, type Store } from 'pinia';
import { effectScope, getCurrentScope, onScopeDispose, type EffectScope } from 'vue';
import { getStorage, removeStorage, setStorage } from '@/platform/storage';

const stores = new Set<Store>();
const resets = new Set<() => void>();

/** Lets the state modules be found when the user changes. */
export const rememberStores = ({ store }: PiniaPluginContext) => void stores.add(store);

/** Adds a function that clears what a module remembers outside the state modules. It runs when the user changes. */
export function forgetWithUser(reset: () => void) {
  resets.add(reset);
}

/** What the first page showed last. The key is here because the page reads it before most modules are loaded. */
export const lastHomeKey = 'lastHome';

/** Customers chosen for contracts, with their phone numbers. They are deleted from the phone when the user signs out. */
export const contractCustKey = 'SEARCH_SEC_CONTRACT_CUST_';

/** The next user must not inherit anything. */
export function forgetUser() {
  removeStorage(lastHomeKey);
  Object.keys(localStorage)
    .filter((key) => key.includes(contractCustKey))
    .forEach(removeStorage);
  stores.forEach((store) => store.$reset());
  resets.forEach((reset) => reset());
}

/** Storage keys whose values stay for the next user of the phone, if both work in the same company. */
export const companyKeys = { approvalScope: 'audit_scope2', oftenAgents: 'search_agent_often_user' };
const lastCompanyKey = 'lastCompany';

/** The departments and people of one company mean nothing in another. */
export function enterCompany(corpId: number) {
  const last = getStorage<number>(lastCompanyKey) ?? corpId;
  if (last !== corpId) Object.values(companyKeys).forEach(removeStorage);
  setStorage(lastCompanyKey, corpId);
}

/**
 * A state module about one record, such as a customer. Each record has its own state while a page about it is open, so a page that
 * is opened on top cannot change what the page below shows. Pages get the module in their setup, by the record's id. `define`
 * makes the module under the given name.
 */
export function perRecord<Made extends Store>(name: string, define: (name: string) => () => Made) {
  const held = new Map<string, { store: Made; scope: EffectScope; pages: number }>();

  function hold(id: string) {
    const scope = effectScope(true);
    const store = scope.run(() => define(`${name}/${id}`)())!;
    const record = { store, scope, pages: 0 };
    held.set(id, record);
    return record;
  }

  function release(id: string) {
    const record = held.get(id);
    if (!record || --record.pages) return;
    held.delete(id);
    stores.delete(record.store);
    record.scope.stop();
    record.store.$dispose();
    delete getActivePinia()?.state.value[record.store.$id];
  }

  function use(given: string | number = '') {
    const id = String(given);
    const record = held.get(id) ?? hold(id);
    if (getCurrentScope()) {
      record.pages++;
      onScopeDispose(() => release(id));
    }
    return record.store;
  }

  /** The state of a record, if an open page is about it. */
  use.held = (id: string | number = '') => held.get(String(id))?.store;
  return use;
}
