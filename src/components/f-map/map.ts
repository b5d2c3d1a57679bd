/*
 * The key that types a Leaflet layer group for provide and inject.
 */
import type { LayerGroup } from 'leaflet';
import type { InjectionKey } from 'vue';

export const markersKey: InjectionKey<LayerGroup> = Symbol('markers');
