import { defineStore } from 'pinia';
import { approvalFlags } from '@/services/contract/approvalFlags';
import type { ContractAuth } from '@/services/contract/record';

/** What the editors of a contract read: the rights and approval flags of the contract whose page showed last. */
export const useContractDetails = defineStore('contractDetails', {
  state: () => ({ contractId: '', contractAuth: {} as ContractAuth, auditAuth: approvalFlags() }),
  actions: {
    setContractAuth(contractAuth: ContractAuth) {
      this.contractAuth = contractAuth;
    },
    setAuditAuth(auditAuth: ReturnType<typeof approvalFlags>) {
      this.auditAuth = auditAuth;
    },
  },
});
