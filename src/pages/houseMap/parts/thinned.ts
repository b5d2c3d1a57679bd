import type { MapSection, Region } from '@/services/houseMap/api';
import type { Place } from '@/platform/location';

export interface Marker {
  id: string;
  text: string;
  section: MapSection & Place;
}

/** So many markers can be told apart on a phone; of more than that most would lie beneath others. */
const most = 200;

/** How many markers fit beside and below each other. */
const columns = 4;
const rows = 32;

/** In degrees. It stays the same while the map is moved, so that the same markers stay on it. */
const cellSize = (span: number, count: number) => 2 ** Math.round(Math.log2(span / count));

/** Where the map is crowded, the chosen estate, or else the one with the most listings, stands for its nearest neighbours. */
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
