import { listCrop } from './pictures';

/** Pictures for records that have none. */
export const defaultAgentAvatar = '/static/default/default-agent-avatar.png';
export const defaultCustAvatar = '/static/default/default-cust-avatar.png';
export const defaultHousePicture = '/static/default/default-house-item.png';

/** The small picture of a listing in a row. */
export const houseThumb = (houseImg?: string | null) => (houseImg ? listCrop(houseImg) : defaultHousePicture);
