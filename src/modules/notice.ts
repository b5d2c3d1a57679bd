import { defineStore } from 'pinia';
import { hasPeople, keyOf, kindOf, type Receiver } from '@/services/notice/receivers';

/** The receivers of the notice that is being written. */
export const useNotice = defineStore('notice', {
  state: () => ({
    /** The confirmed receivers. */
    noticeUser: [] as Receiver[],
    /** The receivers ticked on the selector pages: first the groups, the newest first, then the people in their order. */
    noticeUserTemp: [] as Receiver[],
  }),
  getters: {
    isTicked(state) {
      const ticked = new Set(state.noticeUserTemp.map(keyOf));
      return (receiver: Receiver) => ticked.has(keyOf(receiver));
    },
  },
  actions: {
    /** Stores the ticked receivers as confirmed, or ticks the confirmed ones again. */
    syncUser(confirms = false) {
      if (confirms) this.noticeUser = [...this.noticeUserTemp];
      else this.noticeUserTemp = [...this.noticeUser];
    },
    updateUser(receiver: Receiver) {
      if (this.isTicked(receiver)) this.noticeUserTemp = this.noticeUserTemp.filter((ticked) => keyOf(ticked) !== keyOf(receiver));
      else if (kindOf(receiver) === 'user') this.noticeUserTemp.push(receiver);
      else this.noticeUserTemp.unshift(receiver);
    },
    /** Ticks all receivers of a list, or none of them. A department may have thousands. */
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
