import { reactive } from 'vue';
import { $toast } from '@/app/toast';
import { useLoad } from '@/composables/load';
import { having } from '@/utils/lists';
import { corpConfigApi } from './api';

const { editOpenTypeConfig, editEnableDrop, editConfigByConfigName, editHouseDetailShowCellInfo, editSpecialConfig } = corpConfigApi;

/** The entries of the company's configuration that the app changes, each with the endpoint that takes it. */
const writers = {
  是否启用公盘: editOpenTypeConfig,
  是否启用私盘: editOpenTypeConfig,
  是否启用抢盘: editOpenTypeConfig,
  是否启用私盘自动掉公盘: editEnableDrop,
  是否启用公盘自动掉抢盘: editEnableDrop,
  是否启用私盘自动掉抢盘: editEnableDrop,
  私盘自动掉为公盘天数: editConfigByConfigName,
  公盘自动掉为抢盘天数: editConfigByConfigName,
  私盘自动掉为抢盘天数: editConfigByConfigName,
  房源重复项按小区: editConfigByConfigName,
  房源重复项按地址: editConfigByConfigName,
  房源重复项按车位: editConfigByConfigName,
  录入房源时小区名称是否允许手工录入: editConfigByConfigName,
  二手房详情页展示门牌号: editHouseDetailShowCellInfo,
  租房详情页展示门牌号: editHouseDetailShowCellInfo,
  二手房列表页展示门牌号: editConfigByConfigName,
  租房列表页展示门牌号: editConfigByConfigName,
  启用SOS: editSpecialConfig,
};

export type CorpSetting = keyof typeof writers;

/**
 * Settings of the company, for a page. A change is shown and saved at once; if the service refuses it, the old value comes back.
 * `readOnly` settings are only shown. `right` is a right that every role has a value for.
 */
export function useCorpSettings<ReadOnly extends string = never, Right extends string = never>(
  names: CorpSetting[],
  { readOnly = [], right }: { readOnly?: ReadOnly[]; right?: Right } = {},
) {
  type Name = CorpSetting | ReadOnly | Right;
  const values = reactive({}) as Record<Name, string | undefined>;
  const stored: Partial<Record<string, string>> = {};
  let roleIds: number[] = [];
  let writing = Promise.resolve(true);

  const load = useLoad(() => corpConfigApi.getRoleAuthAndConfig({ corpAuth: [...names, ...readOnly].join(), roleAuth: right }), {
    then({ corpAuth = [], roleAuth = [] }) {
      for (const { configName, configValue } of having(corpAuth, 'configName')) stored[configName] = configValue ?? '';
      if (right) {
        roleIds = roleAuth.map(({ roleId }) => roleId);
        stored[right] = roleAuth[0]?.authValue ?? '';
      }
      Object.assign(values, stored);
    },
  });

  async function write(name: CorpSetting | Right, value: string) {
    const calls =
      name === right
        ? roleIds.map((roleId) => corpConfigApi.editRoleAuthByAuthId(roleId, name, value))
        : [writers[name as CorpSetting](name, value)];
    return (await Promise.all(calls)).every(({ ok }) => ok);
  }

  /** Resolves with whether the service has accepted the value. Changes are saved in the order in which they were made. */
  function set(name: CorpSetting | Right, value: string) {
    const shown = values as Record<string, string | undefined>;
    shown[name] = value;
    writing = writing.then(async () => {
      const taken = await write(name, value).catch(() => false);
      if (taken) stored[name] = value;
      else {
        if (shown[name] === value) shown[name] = stored[name];
        $toast('设置失败，请稍后重试');
      }
      return taken;
    });
    return writing;
  }

  return {
    values,
    load,
    set,
    isOn: (name: Name) => values[name] === '是',
    turn: (name: CorpSetting, on: boolean) => set(name, on ? '是' : '否'),
  };
}
