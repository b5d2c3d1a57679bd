import { defineStore } from 'pinia';
import { perRecord } from '@/app/memory';
import { approvalFlags } from '@/services/contract/approvalFlags';
import type { ContractAuth } from '@/services/contract/record';

/** What the editors of a contract read of its page: its rights and approval flags. */
export const useContractDetails = perRecord('contractDetails', (name) =>
  defineStore(name, {
    state: () => ({ contractAuth: {} as ContractAuth, auditAuth: approvalFlags() }),
    actions: {
      setContractAuth(contractAuth: ContractAuth) {
        this.contractAuth = contractAuth;
      },
      setAuditAuth(auditAuth: ReturnType<typeof approvalFlags>) {
        this.auditAuth = auditAuth;
      },
    },
  }),
);
