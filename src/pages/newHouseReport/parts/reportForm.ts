/*
 * Sets up the form for reporting a customer's visit to a project, and works out a customer's sex
 * from the ending of the name. The numbers that `sexOf` returns are also the values of the sex
 * field's options, so its result fits that field.
 */
import { matches, required, useForm } from '@/composables/form';
import type { NewReport } from '@/services/newHouse/reportApi';

const sexes = [
  { label: '男', value: 1, address: '先生' },
  { label: '女', value: 2, address: '女士' },
];

/** A customer's record has no sex, but the form of address often shows it: "郑先生". */
export const sexOf = (custName = '') => sexes.find(({ address }) => custName.endsWith(address))?.value;

/**
 * `earliest` is fixed when the form is created. The pattern for `visitNum` accepts "1" to "99" and
 * refuses "0" and "05".
 */
export const useReportForm = () =>
  useForm<NewReport>({ visitNum: '1', visitTime: '' }, [
    { name: 'houseId', label: '楼盘', required: true, rules: [required('请选择楼盘')] },
    { name: 'custId', label: '客户', required: true, rules: [required('请选择客户')] },
    { name: 'sex', label: '性别', kind: 'select', options: sexes, required: true, rules: [required('请选择性别')] },
    {
      name: 'visitNum',
      label: '人数',
      kind: 'number',
      placeholder: '请输入',
      unit: '人',
      max: 2,
      required: true,
      rules: [required('请输入人数'), matches(/^[1-9]\d?$/, '人数应为1至99的整数')],
    },
    {
      name: 'visitTime',
      label: '预计到访',
      kind: 'datetime',
      earliest: new Date(),
      required: true,
      rules: [required('请选择预计到访时间')],
    },
  ]);
