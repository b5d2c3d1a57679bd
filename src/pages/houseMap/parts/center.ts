import { shallowRef } from 'vue';
import { placeOnMap } from '@/components/f-map/place';
import { useLoad } from '@/composables/load';
import type { Place } from '@/platform/location';
import { getStorage, setStorage } from '@/platform/storage';
import { mapApi } from '@/services/houseMap/api';

const key = 'locationAuth';

/** The first centre of the map: the phone's position, or else the middle of the company's listings. */
export function useCenter() {
  const center = shallowRef<Place>();
  const usual = useLoad(() => mapApi.getCenterCoordinate({}), {
    quiet: true,
    then({ latitude, longitude }) {
      if (!latitude || !longitude) throw new Error('no centre');
      center.value ??= { latitude, longitude };
    },
  });

  /** Only the result of the first try is kept, so that a user who has refused is not asked again. */
  async function locate() {
    const decided = getStorage<'allow' | 'unallow'>(key);
    if (decided === 'unallow') return;
    const own = await placeOnMap()
      .catch(placeOnMap)
      .catch(() => undefined);
    if (own) center.value = own;
    if (!decided) setStorage(key, own ? 'allow' : 'unallow');
  }
  void locate();

  return { center, usual };
}
