/*
 * Gives an app what it needs to know about its user: company, city, profile and settings in one
 * call, rights in another.
 */
import { endpoints, ok, open } from '../frame/endpoints';
import { corps } from '../world/corps';
import { corpSettings } from '../world/settings';
import { rightsOf } from '../world/rights';
import { profile } from '../world/staff';

export default endpoints({
  '/hello.json': open(() => ok()),

  '/user/get-app-user-info.json': ({ user }) => {
    // The user's company is taken to exist. Its city fields are repeated under city as an object
    // of their own.
    const corp = corps.get(user.corpId)!;
    return ok({
      data: {
        corp,
        city: { cityId: corp.cityId, cityName: corp.cityName, province: corp.province },
        user: profile(user),
        ...corpSettings(user),
      },
    });
  },

  '/user/get-current-user-with-auth.json': ({ user }) => ok({ data: rightsOf(user) }),
});
