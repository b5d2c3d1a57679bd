import { bench } from './bench';
import { native } from './native';

/** In WGS-84 degrees, as satellites give it. */
export interface Place {
  latitude: number;
  longitude: number;
}

/** Where the phone is; fails when it does not know or may not tell. */
export async function currentPlace(): Promise<Place> {
  const benched = bench?.setting('location');
  if (benched) return benched;
  const options = { enableHighAccuracy: true, timeout: 10_000 };
  const { coords } = native
    ? await (await import('@capacitor/geolocation')).Geolocation.getCurrentPosition(options)
    : await new Promise<GeolocationPosition>((found, failed) => {
        navigator.geolocation.getCurrentPosition(found, failed, options);
      });
  return { latitude: coords.latitude, longitude: coords.longitude };
}
