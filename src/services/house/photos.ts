import { reactive, ref } from 'vue';
import { compressImg, uploadImg, type CompressedImg } from '@/utils/uploadImg';
import type { PageEntry } from '@/app/stack';
import { holdSaves } from '@/composables/uploads';

/** A photo of a listing as the service keeps it; one that is not saved yet has no id. */
export interface HousePhoto {
  id?: number;
  url?: string;
  imgDesc?: string | null;
  imgType?: number | string;
  /** Quarter turns in degrees; the stored picture is never changed. */
  rotate?: number;
}

/** The kinds of photos, by the names of their lists, in the order in which they are shown and sent. */
export const photoKinds = {
  indoorImg: { title: '室内图', imgType: 1 },
  houseTypeImg: { title: '户型图', imgType: 3 },
  outdoorImg: { title: '室外图', imgType: 4 },
};

export type PhotoKind = keyof typeof photoKinds;
export type PhotoLists = Record<PhotoKind, HousePhoto[]>;

/** The photos of a form by their kinds. New ones are added as soon as they are stored. */
export function useHousePhotos() {
  const photos: PhotoLists = reactive({ indoorImg: [], houseTypeImg: [], outdoorImg: [] });
  const uploading = ref(false);
  holdSaves('picture', () => uploading.value);

  async function send(kind: PhotoKind, files: Pick<CompressedImg, 'compress'>[], page?: PageEntry) {
    uploading.value = true;
    const { imgType } = photoKinds[kind];
    const success = ({ imgUrl }: { imgUrl: string }) => void photos[kind].push({ url: imgUrl, imgDesc: null, imgType });
    await uploadImg({ files, page, options: { data: { type: 'houseImage' } }, success });
    uploading.value = false;
  }

  async function addFromPhone(kind: PhotoKind) {
    if (uploading.value) return;
    await compressImg({
      count: 99,
      callback: () => (uploading.value = true),
      success: (files, page) => send(kind, files, page),
      error: () => (uploading.value = false),
    });
  }

  return { photos, uploading, send, addFromPhone, all: () => Object.values(photos).flat() };
}
