import { defineStore } from 'pinia';
import { hasPeople, keyOf, kindOf, type Receiver } from '@/services/notice/receivers';

/** The receivers of the notice that is being written. */
export const useNotice = defineStore('notice', {
  state: () => ({
    /** As confirmed. */
    noticeUser: [] as Receiver[],
    /** As ticked on the selector pages: groups first, the last one at their head, then people in their order. */
    noticeUserTemp: [] as Receiver[],
  }),
  getters: {
    isTicked(state) {
      const ticked = new Set(state.noticeUserTemp.map(keyOf));
      return (receiver: Receiver) => ticked.has(keyOf(receiver));
    },
  },
  actions: {
    /** Confirms what is ticked, or else ticks what was confirmed. */
    syncUser(confirms = false) {
      if (confirms) this.noticeUser = [...this.noticeUserTemp];
      else this.noticeUserTemp = [...this.noticeUser];
    },
    updateUser(receiver: Receiver) {
      if (this.isTicked(receiver)) this.noticeUserTemp = this.noticeUserTemp.filter((ticked) => keyOf(ticked) !== keyOf(receiver));
      else if (kindOf(receiver) === 'user') this.noticeUserTemp.push(receiver);
      else this.noticeUserTemp.unshift(receiver);
    },
    /** Ticks the receivers of a list, or takes them all back. A department may have thousands. */
    updateUserAll({ list, all }: { list: Receiver[]; all: boolean }) {
      const isPerson = (receiver: Receiver) => kindOf(receiver) === 'user';
      if (all) {
        const added = list.filter((receiver) => hasPeople(receiver) && !this.isTicked(receiver));
        const groups = added.filter((receiver) => !isPerson(receiver)).reverse();
        this.noticeUserTemp = [...groups, ...this.noticeUserTemp, ...added.filter(isPerson)];
      } else {
        const listed = new Set(list.map(keyOf));
        this.noticeUserTemp = this.noticeUserTemp.filter((ticked) => !listed.has(keyOf(ticked)));
      }
    },
    clearUser() {
      this.$reset();
    },
  },
});
