import { readFileSync } from 'node:fs';
import { storeFile } from '../../frame/uploads';

let address = '';

const film = () => readFileSync(new URL('./tour.mp4', import.meta.url));

/** Where the film lies that stands for every video of a listing. */
export const sampleVideo = () => (address ||= `/files${storeFile({ name: 'tour.mp4', type: 'video/mp4', bytes: film() }, '/video')}`);
