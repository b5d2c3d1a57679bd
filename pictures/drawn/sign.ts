import { blue, family, files, icon, red, scene, tile } from '../shapes';

export const drawn = {
  ...family('erp/app/static/esign/', { sign_file_logo: 'file-description', 'wx-share-sign-logo': 'signature' }, (name) => tile(name, blue)),
  [`${files}esign/qy-clear-icon`]: icon('x', '#A1A2A3'),
  [`${files}esign/sign_revoke`]: icon('rubber-stamp', red),
  [`${files}esign/sign_copy_link_modal`]: scene('link', 'copy'),
};
