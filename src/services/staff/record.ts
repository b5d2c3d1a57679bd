/** The free texts of a personnel file with their labels, by section of the form. */
export const fileTexts = {
  基本信息: {
    recruitment: '聘渠道',
    referrer: '推荐人',
    nativePlace: '籍贯',
    nation: '民族',
    politics: '政治面貌',
    marriage: '婚姻情况',
    education: '最高学历',
    graduationYear: '毕业年份',
    graduateSchool: '毕业学校',
    major: '专业',
    cardNo: '银行卡号',
    depositBank: '开户银行',
    socialSecurity: '社保账号',
    accumulationFund: '公积金号',
  },
  联系方式: {
    qq: 'qq',
    wechat: '微信',
    email: '电子邮箱',
    alternatePhone: '备用电话',
    presentAddress: '现居地址',
    registeredAddress: '户口地址',
    emergencyContact: '紧急联系人',
    emergencyTel: '紧急联系电话',
  },
  其他信息: { skill: '技能证书', honor: '荣誉奖项', hobby: '兴趣爱好', remark: '备注' },
};

type Sections = typeof fileTexts;
export type FileText = { [Section in keyof Sections]: keyof Sections[Section] }[keyof Sections];

export const fileTextNames = Object.values(fileTexts).flatMap(Object.keys) as FileText[];

type Text = FileText | 'userName' | 'avatarUrl' | 'tel' | 'sex' | 'certNo' | 'userNo' | 'hireDate' | 'birthday' | 'groupCorpPassNo';
type Reference = 'userId' | 'roleId' | 'deptId' | 'royaltyRateId' | 'id';

export interface StaffRequest extends Partial<Record<Text, string> & Record<Reference, string | number>> {
  /** Ids of departments, joined by ",". */
  dutyScope?: string;
  urlList?: string[] | '';
}

/** A personnel file as the service keeps it; some of its fields are in an inner record. */
export interface StaffRecord extends StaffRequest {
  /** The level of the role. At -1, the person works for all departments in their duty scope. */
  level?: number;
  deptName?: string;
  dutyScopeDeptList?: { deptId: number; deptName?: string }[];
  royaltyRate?: { royaltyRateId?: number };
  userFileList?: { url?: string }[];
  userDetail?: StaffRecord;
}
