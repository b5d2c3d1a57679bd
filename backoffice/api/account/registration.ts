/*
 * Opens and closes companies. Registration relies on a token from an earlier sign-in step that
 * proves the phone number, then creates the company, its top department and its administrator in
 * that order, since each record needs the id of the one before. It ends with the same account
 * choice as a sign-in, so the new user continues from there. Closing marks the accounts as having
 * left and removes the company.
 */
import { endpoints, must, ok, open, refuse, type OpenCall, type Texts } from '../../frame/endpoints';
import { corps } from '../../world/corp/corps';
import { departments } from '../../world/staff/departments';
import { cities, homeCity } from '../../world/estate/places';
import { proofOf, usePreToken } from '../../world/account/preTokens';
import { may } from '../../world/staff/rights';
import { addStaff, colleagues, roleOf, staff } from '../../world/staff/staff';
import { accountChoice } from './login';

/**
 * A number counts as registered only through an administrator who has not left. An ordinary
 * employee can therefore still found a company, and so can the administrator of a closed one.
 */
const registered = (tel: unknown) => staff.find((user) => user.tel === tel && !user.leaveOffice && roleOf(user).key === 'admin');

/** Registers a company with its first administrator, and closes a company with all its accounts. */
export default endpoints({
  '/applogin/check-tel-register.json': open(({ data }) => ok({ data: registered(data.tel).length > 0 })),

  '/applogin/contact-customer-service.json': open(() => ok({ data: '4000000000' })),

  '/login/getCurrentAndCityList': open(() => ok({ cityList: cities.all(), currentCity: cities.get(homeCity) })),

  '/applogin/app-register-corp.json': open(({ data }: OpenCall<Texts<'corpName' | 'userName' | 'tel' | 'telToken' | 'password'>>) => {
    const { corpName, userName, tel, password, telToken, forceRegister } = data;
    const proof = proofOf(telToken);
    // A token from a password sign-in fails here, and so does one issued for another number.
    must(tel && proof?.provesTel && proof.tel === tel, '手机号验证已过期，请重新登录');
    must(!registered(tel).length, '该手机号已注册过企业');
    const city = must(cities.get(data.cityId), '城市不能为空');
    must(/^[A-Za-z0-9\u4e00-\u9fd5]{1,7}$/.test(corpName), '公司简称不正确');
    must(/^[A-Za-z0-9\u4e00-\u9fd5]{2,50}$/.test(userName), '管理员姓名不正确');
    must(String(password ?? '').length >= 6, '密码不能小于6位数');

    // A namesake in the same city is final. One in another city only needs the user's consent
    // through forceRegister, which may come as a boolean or as text. The founder's number is shown
    // masked: 13800000003 becomes 138****0003.
    const namesake = corps.first((corp) => corp.corpName === corpName);
    if (namesake) {
      const sameCity = namesake.cityId === city.cityId;
      const founder = staff.first((user) => user.corpId === namesake.corpId && roleOf(user).key === 'admin')!;
      const data = { corpName, createUserName: founder.userName, tel: founder.tel.replace(/(?<=^\d{3})\d{4}/, '****') };
      if (sameCity) return refuse('存在同名企业', 31, { data });
      if (String(forceRegister) !== 'true') return refuse('存在同名企业', 32, { data });
    }

    // Used up only after the last refusal, so that the user can correct a field or confirm a
    // namesake with the same token.
    usePreToken(telToken);
    const { corpId } = corps.add({ corpName, cityId: city.cityId, guideStatus: 1 });
    const { deptId } = departments.add({ corpId, parentId: 0, deptName: corpName, deptType: '公司' });
    addStaff({ userName, tel, corpId, deptId, roleId: 1 }, password);
    return accountChoice(tel);
  }),

  '/corp/corp-write-off.json': ({ user }) => {
    must(may(user, 'visitWriteOff'), '你没有注销企业的权限');
    // Sign-in skips accounts that have left. It reads the company name of the others without a
    // check, so no active account may outlive its company.
    for (const { userId } of colleagues(user)) staff.update(userId, { leaveOffice: 1 });
    corps.remove(user.corpId);
    return ok();
  },
});
