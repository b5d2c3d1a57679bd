import type { MapSection, Region } from '@/services/houseMap/api';
import type { Place } from '@/platform/location';

export interface Marker {
  id: string;
  text: string;
  section: MapSection & Place;
}

/** The maximum number of markers. On a phone, more of them would cover each other. */
const most = 200;

/** The number of markers that fit next to each other, and one below the other. */
const columns = 4;
const rows = 32;

/** In degrees. It doesn't change when the map moves, so that the same markers stay on it. */
const cellSize = (span: number, count: number) => 2 ** Math.round(Math.log2(span / count));

/** If there are too many markers, only one of several neighbours is shown: the chosen estate, or the one with the most listings. */
export function thinned(markers: Marker[], region: Region, chosen?: string) {
  if (markers.length <= most) return markers;
  const width = cellSize(region.maxLongitude - region.minLongitude, columns);
  const height = cellSize(region.maxLatitude - region.minLatitude, rows);
  const weight = ({ id, section }: Marker) => (id === chosen ? Infinity : (section.houseCount ?? 0));

  const cells = new Map<string, Marker>();
  for (const marker of markers) {
    const { longitude, latitude } = marker.section;
    const cell = `${Math.floor(longitude / width)},${Math.floor(latitude / height)}`;
    const other = cells.get(cell);
    if (!other || weight(marker) > weight(other)) cells.set(cell, marker);
  }
  return [...cells.values()];
}
