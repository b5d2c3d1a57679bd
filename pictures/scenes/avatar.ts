/*
 * Builds a 240 by 240 portrait as an SVG string, with colours picked from luck and two sets of
 * hair shapes.
 */
import type { Chance } from '../../backoffice/frame/random';

/** A portrait for members of staff and visitors. */
export function drawAvatar(luck: Chance, isWoman: boolean) {
  // The picks run in a fixed order: skin, hair, suit, then the background inside the template. An
  // extra pick in between changes the later colours for the same seed. The isWoman flag draws
  // nothing from luck, so it changes shapes but not colours.
  const skin = luck.pick(['#F7D3B5', '#F2C6A2', '#EBB98F']);
  const hair = luck.pick(['#3B3230', '#4A3A34', '#2E2B2D', '#6B4E3D']);
  const suit = luck.pick(['#3F5F86', '#4A5560', '#6D8F7F', '#8A5F63', '#2F6BFF']);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240"><rect width="240" height="240" fill="${luck.pick(['#DCEBFF', '#E4F2EA', '#FBEBDD', '#ECE6F6', '#E6EEF2'])}"/>
    ${isWoman ? `<path d="M66 100q0-62 54-62t54 62v74H66z" fill="${hair}"/>` : ''}
    <path d="M28 240q4-66 66-72h52q62 6 66 72z" fill="${suit}"/><path d="M94 166l26 34 26-34-8-8h-36z" fill="#fff"/><rect x="102" y="136" width="36" height="38" rx="14" fill="${skin}"/>
    <ellipse cx="120" cy="104" rx="40" ry="46" fill="${skin}"/>
    <path d="${isWoman ? 'M78 104q-4-54 42-56t42 56q-14-8-22-30q-20 24-62 30z' : 'M78 98q-8-54 42-56t42 56q-8-8-12-24q-36 10-60-2q-8 10-12 26z'}" fill="${hair}"/>
    <circle cx="105" cy="108" r="4" fill="#3B3230"/><circle cx="135" cy="108" r="4" fill="#3B3230"/><path d="M108 126q12 9 24 0" stroke="#B5654F" stroke-width="4" fill="none" stroke-linecap="round"/></svg>`;
}
