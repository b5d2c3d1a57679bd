import { readFileSync } from 'node:fs';
import { storeFile } from '../../frame/uploads';

let address = '';

const film = () => readFileSync(new URL('./tour.mp4', import.meta.url));

/** The address of the one video that all listings use. */
export const sampleVideo = () => (address ||= `/files${storeFile({ name: 'tour.mp4', type: 'video/mp4', bytes: film() }, '/video')}`);
