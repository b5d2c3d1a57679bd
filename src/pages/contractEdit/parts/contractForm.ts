/*
 * Holds the state of one contract while it is entered, loads what it starts from, and shares both
 * with the components below through provide and inject. The load fills the form from a signed
 * record, a stored contract or nothing. After that, the pickers overwrite the listing, the
 * customer or a broker. The last linked listing and customer are kept beside the form, because a
 * new choice needs them to tell whose rows to replace.
 */
import { computed, inject, provide, reactive, shallowRef } from 'vue';
import { pick } from '@/app/page';
import { useLoad } from '@/composables/load';
import { contractFormApi, type ContractCust, type ContractHouse, type ContractSettings } from '@/services/contract/formApi';
import type { ContractType } from '@/services/contract/record';
import { archivedFields } from './archive';
import { blankFields, ownersOf, takeContract, takeCust, takeHouse } from './fields';

/**
 * Providing and injecting must use this very symbol. A component outside the provider's tree gets
 * undefined at run time, despite the non-null assertion below.
 */
const formKey = Symbol('contractForm');

/** The contract that is being entered on the page. */
export const useContractForm = () => inject<ReturnType<typeof provideContractForm>>(formKey)!;

/** The settings of a row of the form. */
export const row = (fieldName: string, required = false) => ({ enabled: true, fieldName, required });

/**
 * Call it during a component's setup, as provide() needs the current component. With `contractId`
 * a stored contract is edited, with `signId` a signed record fills the form, and with neither it
 * starts blank.
 */
export function provideContractForm(type: ContractType, contractId?: string, signId?: string) {
  const form = reactive(blankFields(type, contractId));
  const houseInfo = shallowRef<ContractHouse>();
  const custInfo = shallowRef<ContractCust>();
  /** Whether the broker of each side came with the listing or the customer, and so cannot be chosen. */
  const fixed = reactive({ house: !!contractId, cust: !!contractId });

  // The order matters: `settings` reads the first reply, and `then` takes the signed record from
  // the second, which is undefined without a `signId`.
  const calls = () =>
    Promise.all([
      contractId ? contractFormApi.getEditInit(contractId) : contractFormApi.getAddInit(type),
      signId ? contractFormApi.getArchive({ signId }) : undefined,
    ]);

  const load = useLoad(calls, {
    failed: '初始化出错',
    then([init, archived]) {
      if (contractId && !init.contract) throw new Error('The reply lacks the contract');
      if (signId && !archived?.data) throw new Error('The reply lacks the signed record');
      const archive = archived?.data;
      // The signed record wins over a stored contract. Even the empty object is worth passing,
      // since takeContract also brings dates and rows into shape.
      takeContract(form, archive ? archivedFields(archive) : (init.contract ?? {}));
      houseInfo.value = archive?.house ?? init.house ?? init.houseNew;
      custInfo.value = archive?.cust ?? init.cust;
      // A section that the contract itself has is kept; the listing's fills an empty one.
      form.section ||= houseInfo.value?.section ?? '';
      fixed.cust ||= !!custInfo.value;
    },
  });
  const settings = computed<ContractSettings>(() => load.reply?.[0] ?? {});

  async function chooseHouse() {
    const house = await pick('/pages/contractEdit/houseSearchSelect/searchHouse', { bizType: type }, 'save');
    if (!house) return;
    // The former owners must be read before `houseInfo` is replaced, or their rows could no longer
    // be recognised.
    takeHouse(form, house, ownersOf(houseInfo.value ?? {}));
    houseInfo.value = house;
    // A listing without a broker leaves the id empty, so that one can still be chosen.
    fixed.house = !!form.houseUserId;
  }

  async function chooseCust() {
    const cust = await pick('/pages/contractEdit/custSearchSelect/index', { bizType: type }, 'getSearch');
    if (!cust) return;
    takeCust(form, cust, custInfo.value);
    custInfo.value = cust;
    fixed.cust = !!form.custUserId;
  }

  async function chooseAgent(role: 'house' | 'cust' | 'contract') {
    const agent = await pick('/pages/houseList/rangeSelect/searchAgent', { delta: '0' }, 'update');
    if (!agent) return;
    // The role picks the pair of fields: "cust" writes `custUserId` and `custUserName`.
    form[`${role}UserId`] = Number(agent.scopeValue);
    form[`${role}UserName`] = agent.scopeName;
  }

  const contractForm = { type, form, load, settings, houseInfo, custInfo, fixed, chooseHouse, chooseCust, chooseAgent };
  provide(formKey, contractForm);
  return contractForm;
}
