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
    isTicked: (state) => (receiver: Receiver) => state.noticeUserTemp.some((ticked) => keyOf(ticked) === keyOf(receiver)),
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
    updateUserAll({ list, all }: { list: Receiver[]; all: boolean }) {
      for (const receiver of list) if (this.isTicked(receiver) !== all && (!all || hasPeople(receiver))) this.updateUser(receiver);
    },
    clearUser() {
      this.$reset();
    },
  },
});
