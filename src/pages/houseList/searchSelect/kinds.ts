import { asSearched, isDigits, isPhoneSearch } from '@/utils/typed';

export interface SearchKind {
  value: string;
  label: string;
  icon: string;
  fits?: (text: string, uses: string[]) => boolean;
  /** The text as it is looked for, if not as it is typed. */
  plain?: (text: string) => string;
}

const byAddress = ['商铺', '厂房', '仓库', '土地'];

const kinds: SearchKind[] = [
  { value: '小区', label: '小区', icon: 'iconxiaoqu1' },
  { value: '地址', label: '地址', icon: 'icondizhi', fits: (_, uses) => uses.some((use) => byAddress.includes(use)) },
  { value: '钥匙编号', label: '钥匙编号', icon: 'iconyuechibianhao' },
  { value: '房源编号', label: '房源编号', icon: 'iconkeyuanbianhao', fits: isDigits },
  { value: '业主电话', label: '电话', icon: 'iconkehudianhua', fits: isPhoneSearch, plain: asSearched },
];

/** The kinds of search that fit a text, for the uses that the user may see. */
export const kindsFor = (text: string, uses: string[]) => kinds.filter(({ fits }) => fits?.(text, uses) ?? true);
