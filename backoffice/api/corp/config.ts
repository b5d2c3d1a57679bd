/*
 * Reads and writes a company's settings, the follow-up rules of its roles and its set-up progress.
 * Most setting endpoints share one handler, which checks the administrator's right, the setting's
 * name and its value before it stores anything. Reading is more lenient than writing: unknown
 * names are dropped from the answer when read, but refused when written.
 */
import { endpoints, must, ok, Refusal, type Call, type Endpoint, type Texts } from '../../frame/endpoints';
import { configOf, fits, isConfigName, setConfig } from '../../world/corp/configs';
import { corps } from '../../world/corp/corps';
import { dropIdleHouses } from '../../world/house/drops';
import { may } from '../../world/staff/rights';
import { isFollowUpRule, isRoleSetting, roleSettings, setRoleSetting } from '../../world/corp/roleSettings';
import { roles } from '../../world/staff/roles';
import type { Staff } from '../../world/staff/staff';

/**
 * Splitting an empty text gives one empty name, which the filter removes; a missing list therefore
 * gives no names, and 'a,,b' gives two.
 */
const names = (list: unknown) =>
  String(list ?? '')
    .split(',')
    .filter(Boolean);

const onlyAdmins = (user: Staff) => must(may(user, 'visitSysConfig'), '你没有系统设置权限，请联系管理员');

/** Several endpoints do the same: the app sends the name of a setting and its new value. */
const edit: Endpoint = ({ data, user }: Call<Texts<'configValue'>>) => {
  onlyAdmins(user);
  const { configName, configValue = '' } = data;
  if (!isConfigName(configName)) throw new Refusal(`配置项不存在：${configName}`);
  // A missing value has become an empty text by now, and it is up to fits whether this setting
  // accepts that.
  must(fits(configName, configValue), `${configName}的值不正确`);
  setConfig(user.corpId, configName, configValue);
  // This runs after the new value is stored, because the changed setting may be the very one that
  // decides which listings count as idle.
  dropIdleHouses(user.corpId);
};

/** The company's settings, and its progress in the first set-up. */
export default endpoints({
  '/auth/getRoleAuthAndConfig.json': ({ data, user }) =>
    ok({
      corpAuth: names(data.corpAuth)
        .filter(isConfigName)
        .map((configName) => ({ configName, configValue: configOf(user.corpId, configName) })),
      roleAuth: names(data.roleAuth)
        .filter(isRoleSetting)
        .flatMap((authId) => roleSettings(user.corpId, authId)),
    }),

  '/auth/editOpenTypeConfig.json': edit,
  '/auth/editEnableDrop.json': edit,
  '/auth/editConfigByConfigName.json': (call) => {
    // The shared handler returns nothing, so this endpoint adds an explicit answer of its own.
    edit(call);
    return ok();
  },
  '/auth/editHouseDetailShowCellInfo.json': edit,
  '/auth/edit-special-config.json': edit,

  '/auth/editRoleAuthByAuthId.json': ({ data, user }) => {
    onlyAdmins(user);
    const { authId, authValue } = data;
    if (!isRoleSetting(authId)) throw new Refusal(`权限项不存在：${authId}`);
    if (!isFollowUpRule(authValue)) throw new Refusal('请选择权限');
    setRoleSetting(user.corpId, must(roles.get(data.roleId), '岗位不存在').roleId, authId, authValue);
  },

  '/auth/edit-guide-status.json': ({ data, user }) => {
    const guideStatus = Number(data.guideStatus);
    // A missing status becomes NaN and an empty one 0, so both are refused along with fractions.
    must(Number.isInteger(guideStatus) && guideStatus >= 1 && guideStatus <= 6, '引导步骤不正确');
    corps.update(user.corpId, { guideStatus });
  },

  '/section/complete-create-corp.json': () => undefined,
});
