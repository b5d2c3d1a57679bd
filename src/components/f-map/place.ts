import gcoord from 'gcoord';
import { currentPlace, type Place } from '@/platform/location';

/** The phone's position on a Chinese map (GCJ-02), which differs from the GPS position by some hundred metres. */
export async function placeOnMap(): Promise<Place> {
  const found = await currentPlace();
  const [longitude, latitude] = gcoord.transform([found.longitude, found.latitude], gcoord.WGS84, gcoord.GCJ02);
  return { latitude, longitude };
}
