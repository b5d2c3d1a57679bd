/*
 * Binds the endpoints for signing up a company, and for reading and changing its settings, to
 * typed functions. useCorpSettings reads entries and a role right with one call, then sends a
 * changed entry to the endpoint that its table gives for that name, and a changed right once per
 * role. The writers of entries share one pair of field names, which lets that table treat them
 * alike.
 */
import { form, pureForm, pureGet, unread } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { LoginData } from '@/services/account/login';
import type { Corp } from '@/services/account/user';

/** An entry of the company's configuration; switches hold "是" or "否". */
interface ConfigEntry {
  configName?: string;
  /**
   * useCorpSettings keeps an absent value as an empty text, which its isOn reads as off.
   */
  configValue?: string;
}

/** One role's value of a right. */
interface RoleAuthEntry {
  roleId: number;
  /**
   * useCorpSettings does not compare it: it asks for one right at a time and takes each entry as
   * belonging to that right.
   */
  authId?: string;
  /**
   * The first role's value is shown for the right as a whole, while a change is written for each
   * role listed in the reply.
   */
  authValue?: string;
}

export interface City {
  cityId: number;
  cityName?: string;
  province?: string;
}

interface RegisterForm {
  corpName: string;
  cityId: number | string;
  userName: string;
  tel: string;
  password: string;
  checkPassword: string;
  telToken: string;
  forceRegister: boolean;
}

/** The new account, to sign in with; a refusal holds the company of the same name instead. */
type Registered = LoginData & Corp;

/**
 * The order must match the names in `entry`: ('启用SOS', '是') pairs configName with 启用SOS and
 * configValue with 是.
 */
type SetEntry = [configName: string, configValue: string];
const entry = ['configName', 'configValue'];

export const corpConfigApi = {
  appRegisterCorp: pureForm<ApiReply<Registered>, RegisterForm>('/applogin/app-register-corp.json'),
  checkTelRegister: pureForm<ApiReply<boolean>, [tel: string]>('/applogin/check-tel-register.json', 'tel'),
  contactCustomerService: pureForm<ApiReply<string>, [tel: string]>('/applogin/contact-customer-service.json', 'tel'),
  getCurrentAndCityList: () =>
    pureGet<ApiReply & { cityList?: City[]; currentCity?: Pick<City, 'province' | 'cityId'> }, { currentDefault: boolean }>(
      '/login/getCurrentAndCityList',
    )({
      currentDefault: false,
    }),
  getRoleAuthAndConfig: form<ApiReply & { corpAuth?: ConfigEntry[]; roleAuth?: RoleAuthEntry[] }, { corpAuth: string; roleAuth?: string }>(
    '/auth/getRoleAuthAndConfig.json',
  ),
  editOpenTypeConfig: unread<ApiReply, SetEntry>('/auth/editOpenTypeConfig.json', ...entry),
  editEnableDrop: unread<ApiReply, SetEntry>('/auth/editEnableDrop.json', ...entry),
  editConfigByConfigName: unread<ApiReply, SetEntry>('/auth/editConfigByConfigName.json', ...entry),
  editHouseDetailShowCellInfo: unread<ApiReply, SetEntry>('/auth/editHouseDetailShowCellInfo.json', ...entry),
  editSpecialConfig: unread<ApiReply, SetEntry>('/auth/edit-special-config.json', ...entry),
  editRoleAuthByAuthId: unread<ApiReply, [roleId: number, authId: string, authValue: string]>(
    '/auth/editRoleAuthByAuthId.json',
    'roleId',
    'authId',
    'authValue',
  ),
  editGuideStatus: unread<ApiReply, [guideStatus: number]>('/auth/edit-guide-status.json', 'guideStatus'),
  completeCreateCorp: unread('/section/complete-create-corp.json'),
};
