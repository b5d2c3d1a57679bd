/*
 * Describes the rows of the staff form and converts its data in both directions. `flatten` turns a
 * nested record into the flat one whose members the fields name, and `transformData` picks from
 * such a record what is saved. Some rows depend on other values of the same record: the department
 * appears once a role is set, and the duty scope only at level -1.
 */
import { matches, required, type Field } from '@/composables/form';
import { fileTextNames, fileTexts, type FileText, type StaffRecord, type StaffRequest } from '@/services/staff/record';
import { having } from '@/utils/lists';
import { asPhone } from '@/utils/typed';

type StaffField = Field<StaffRecord>;

/**
 * A function, so that each form gets its own object and its own department list to change.
 */
export const emptyRecord = (): StaffRecord => ({
  avatarUrl: '',
  userName: '',
  royaltyRateId: '',
  tel: '',
  certNo: '',
  userNo: '',
  roleId: '',
  deptId: '',
  hireDate: '',
  dutyScopeDeptList: [],
});

/** The form works on one flat record. */
export function flatten({ userDetail, ...outer }: StaffRecord): StaffRecord {
  // `userDetail` is spread last, so its value wins where both levels have a member of the same
  // name.
  const record = { ...outer, ...userDetail };
  return {
    ...record,
    royaltyRateId: record.royaltyRate?.royaltyRateId ?? '',
    urlList: having(record.userFileList, 'url').map(({ url }) => url),
  };
}

/**
 * A field that writes its own `rules` after spreading this replaces the rule given here, so `tel`
 * has to list `required` again.
 */
const must = (message: string, placeholder = '请选择（必填）') => ({ required: true, placeholder, rules: [required(message)] });
const wrongTel = '请输入正确的手机号';
/**
 * Matches 852 with 8 more digits, or 11 digits that start with 13 to 19; a number that starts with
 * 12 fails.
 */
const isStaffTel = matches(/^(852\d{8}|1[3-9]\d{9})$/, wrongTel);

export const accountFields = (royaltyRates: StaffField['options']): StaffField[] => [
  { name: 'avatarUrl', label: '头像' },
  { name: 'userName', label: '姓名', ...must('请输入名字', '必填') },
  { name: 'sex', label: '性别', kind: 'select', options: ['男', '女'] },
  { name: 'royaltyRateId', label: '提成方案', kind: 'select', options: royaltyRates },
  {
    name: 'tel',
    label: '电话',
    kind: 'tel',
    ...must(wrongTel, '必填'),
    rules: [required(wrongTel), (tel) => isStaffTel(asPhone(String(tel ?? '')), undefined)],
  },
  { name: 'certNo', label: '身份证号', rules: [matches(/^(\s*|\d{15}|\d{17}[\dXx])$/, '身份证号填写有误')] },
  { name: 'userNo', label: '工号' },
  { name: 'roleId', label: '岗位', ...must('请选择岗位') },
  { name: 'deptId', label: '部门', ...must('请选择部门'), shown: ({ roleId }) => !!roleId },
  { name: 'dutyScope', label: '职责范围', ...must('请选择职责范围'), shown: ({ level }) => Number(level) === -1 },
];

/**
 * Months count from 0, so this is 1 January.
 */
const earliest = new Date(1940, 0, 1);
const dates: StaffField[] = [
  { name: 'hireDate', label: '入职日期', kind: 'date', earliest, ...must('请选择入职日期') },
  { name: 'birthday', label: '出生日期', kind: 'date', earliest },
];

/** The personnel file below the account, by heading. */
export const fileSections = Object.entries(fileTexts).map(([title, labels], position) => ({
  title,
  fields: [...(position ? [] : dates), ...Object.entries(labels).map(([name, label]): StaffField => ({ name: name as FileText, label }))],
}));

/**
 * Only names in this list, and the few that `transformData` adds itself, are saved; a new field
 * must be added here too.
 */
const asTheyStand = [
  ...(['userName', 'avatarUrl', 'tel', 'sex', 'certNo', 'userNo', 'hireDate', 'birthday', 'roleId', 'dutyScope', 'royaltyRateId'] as const),
  ...fileTextNames,
];

/** What is saved. It includes the duty scope even if its row is hidden, and the members that only the desktop client edits. */
export function transformData(record: StaffRecord, userId = ''): StaffRequest {
  // The defaults replace only undefined members; a null is passed on as null.
  const { deptId = '', urlList = '', id = '', groupCorpPassNo = '' } = record;
  return { userId, ...Object.fromEntries(asTheyStand.map((name) => [name, record[name]])), deptId, urlList, id, groupCorpPassNo };
}
