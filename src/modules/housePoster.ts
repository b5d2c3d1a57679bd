/*
 * Collects what a poster shows about one listing or new-house project, in a store of its own for
 * each record. `load` starts four requests' worth of parts side by side, and each part writes its
 * own fields through `updateData`. The getters then put those fields together as poster data and
 * as one list of photos. The kind `new` decides in each part which service is asked. Pages about
 * the same record share the running or finished load, so they also see each other's changes.
 */
import { defineStore } from 'pinia';
import { perRecord } from '@/app/memory';
import { houseApi } from '@/services/house/api';
import { newHouseApi } from '@/services/newHouse/api';
import { houseFacts } from '@/services/poster/houseFacts';
import type { Poster } from '@/services/poster/poster';
import { shareApi } from '@/services/share/api';
import { having } from '@/utils/lists';
import { accepted, optional } from '@/utils/replies';

export interface PosterImage {
  url: string;
}

/**
 * Only the kind `new` means a project; any other value, or none, is handled as a listing.
 */
interface Subject {
  houseId: string;
  bizType?: string;
}

/**
 * `guide` is kept here as `sectionGuide`, and the `poster` getter gives it back under its poster
 * name.
 */
interface State extends Omit<Poster, 'guide' | 'tempImages'> {
  houseId: string;
  sectionGuide?: boolean;
  indoorImgs: PosterImage[];
  outdoorImgs: PosterImage[];
  houseTypeImgs: PosterImage[];
  /** Of a new-house project. */
  projectImgs: PosterImage[];
  /** The service has told the code, or that there is none. */
  isCodeKnown: boolean;
  /** The running load, which all pages about the record share. */
  loading?: Promise<void>;
}

const usePosterOf = perRecord('housePoster', (name) =>
  defineStore(name, {
    state: (): State => ({
      houseId: '',
      bizType: '',
      house: {},
      section: '',
      sectionGuide: false,
      price: '',
      priceUnit: '',
      struct: '',
      floor: '',
      area: '',
      desc: '',
      name: '',
      tel: '',
      qrCode: '',
      redPacket: {},
      indoorImgs: [],
      outdoorImgs: [],
      houseTypeImgs: [],
      projectImgs: [],
      isCodeKnown: false,
      loading: undefined,
    }),

    getters: {
      /** In the order in which a poster uses them. */
      photos(): PosterImage[] {
        return [...this.projectImgs, ...this.indoorImgs, ...this.outdoorImgs, ...this.houseTypeImgs];
      },

      poster(): Omit<Poster, 'tempImages'> {
        const { bizType, house, section, price, priceUnit, struct, floor, area, desc, name, tel, qrCode, redPacket } = this;
        return {
          bizType,
          house,
          section,
          guide: this.sectionGuide,
          price,
          priceUnit,
          struct,
          floor,
          area,
          desc,
          name,
          tel,
          qrCode,
          redPacket,
        };
      },
    },

    actions: {
      // Fields given as undefined overwrite too, so a part missing from a reply clears the earlier
      // value.
      updateData(fields: Partial<State>) {
        Object.assign(this, fields);
      },

      /** Rejects if the listing itself cannot be loaded; other parts may be missing. What is already there is not loaded again. */
      load(subject: Subject) {
        // Callers that come during or after a load get the same promise, and their `subject` is
        // not looked at. A failure empties `loading` before it is passed on, so the next call
        // starts afresh; otherwise the record would stay rejected.
        this.loading ??= this.loadAll(subject).catch((failure) => {
          this.loading = undefined;
          throw failure;
        });
        return this.loading;
      },

      async loadAll(subject: Subject) {
        // Set before any request, so that pages know the record while its parts are still loading.
        this.updateData({ houseId: subject.houseId, bizType: subject.bizType ?? '' });
        await Promise.all([
          this.getHouseDetail(subject),
          this.getHouseImages(subject),
          this.getHousePortal(subject),
          optional(this.getHouseQrcode(subject)),
        ]);
      },

      async getHouseDetail(subject: Subject) {
        const { houseId } = subject;
        if (subject.bizType !== 'new') {
          const { house, currentUser } = accepted(await houseApi.getHouseDetail({ houseId }));
          // An accepted reply may still come without a listing, and there would be no facts to
          // take from it.
          if (!house) throw new Error('The reply lacks the listing');
          return this.updateData({ ...houseFacts(house), name: currentUser?.userName, tel: currentUser?.tel });
        }
        const [project, gift] = await Promise.all([
          newHouseApi.detailHouseNew({ houseId }),
          optional(newHouseApi.getRedPacket({ houseId })),
        ]);
        // Checked after both answers are in: a refused project rejects the load, while a missing
        // gift does not.
        const { data, currentUser } = accepted(project);
        // `||` also turns an empty text or a price of 0 into "-". `redPacket` is falsy if the gift
        // request failed, and `{ unRedPacket: true }` if it was answered without data.
        this.updateData({
          section: data?.section || '-',
          price: data?.totalPrice || '-',
          priceUnit: '万/套',
          name: currentUser?.userName || '-',
          tel: currentUser?.tel || '-',
          redPacket: gift && (gift.data || { unRedPacket: true }),
        });
      },

      // Never fails the load: without a reply the lists become empty. Only the lists of the
      // record's own kind are written, so `photos` can join all four.
      async getHouseImages(subject: Subject) {
        const { houseId } = subject;
        if (subject.bizType === 'new') {
          const reply = await optional(newHouseApi.getHouseNewImgs({ houseId }));
          return this.updateData({ projectImgs: having(reply?.data?.imgList, 'url') });
        }
        const reply = await optional(houseApi.getHouseImgs({ imgTypes: '1,3,4', houseId }));
        this.updateData({
          indoorImgs: having(reply?.indoorImg, 'url'),
          outdoorImgs: having(reply?.outdoorImg, 'url'),
          houseTypeImgs: having(reply?.houseTypeImg, 'url'),
        });
      },

      async getHousePortal(subject: Subject) {
        const { houseId, bizType } = subject;
        // The chosen function is called detached from its api object, so neither of the two may
        // rely on `this`.
        const reply = await optional((bizType === 'new' ? shareApi.getNewHousePortal : houseApi.getPortalDesc)({ houseId }));
        // Overwrites `desc` even when there is no text. A description written by a page lasts
        // because `load` doesn't come here twice after a success.
        this.updateData({ desc: reply?.data?.portalDesc });
      },

      /** Rejects if the service does not answer. After a refusal, there is no code. */
      async getHouseQrcode(subject: Subject) {
        // Spares a second request when a load is repeated after the listing itself had failed.
        if (this.isCodeKnown) return;
        const getCode = subject.bizType === 'new' ? shareApi.getHouseNewQrcode : shareApi.getHouseQrcode;
        // The reply isn't checked for acceptance, so a refusal also marks the code as known, with
        // `qrCode` undefined. A rejected call skips the update and leaves the code open for
        // another try.
        const { qrCode } = await getCode(subject.houseId);
        this.updateData({ qrCode, isCodeKnown: true });
      },
    },
  }),
);

/** The data for posters of a listing or project, for all pages about it. Projects have ids of their own. */
export const useHousePoster = ({ houseId = '', bizType }: Partial<Subject>) => usePosterOf(bizType === 'new' ? `new-${houseId}` : houseId);
