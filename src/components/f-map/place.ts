import gcoord from 'gcoord';
import { currentPlace, type Place } from '@/platform/location';

/** Where the phone is on a Chinese map (GCJ-02), which lies some hundred metres beside what satellites say. */
export async function placeOnMap(): Promise<Place> {
  const found = await currentPlace();
  const [longitude, latitude] = gcoord.transform([found.longitude, found.latitude], gcoord.WGS84, gcoord.GCJ02);
  return { latitude, longitude };
}
