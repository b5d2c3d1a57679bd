/*
 * Gathers what a user's business card shows: name, phone, company, department and a code picture
 * leading to their portal page. A company or department that isn't found leaves its name undefined
 * instead of failing.
 */
import { endpoints, ok } from '../../frame/endpoints';
import { corps } from '../../world/corp/corps';
import { codePicture, portalPage } from '../../world/share/links';
import { departments } from '../../world/staff/departments';

export default endpoints({
  '/myCenter/get-personal-business-card-data.json': ({ user }) =>
    ok({
      data: {
        userName: user.userName,
        tel: user.tel,
        corpName: corps.get(user.corpId)?.corpName,
        deptName: departments.get(user.deptId)?.deptName,
        portalUrl: codePicture(portalPage(user, '/')),
      },
    }),
});
