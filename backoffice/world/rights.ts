import { corps } from './corps';
import { profile, type Staff } from './staff';

/** What the signed-in user may see and do, as `/user/get-current-user-with-auth.json` hands it out. */
export const rightsOf = (user: Staff) => ({
  user: profile(user),
  corp: corps.get(user.corpId),
  enableFaceprint: false,
  corpCert: { isCert: true, originCert: true },
});
