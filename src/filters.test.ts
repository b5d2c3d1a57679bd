/*
 * Checks how five list filters turn what they hold into the fields of a request. Each row gives a
 * name for the test's title, the result of one `conditionOf` call and the object expected from it.
 * The calls run while the table is built, so one that throws keeps the whole table from being
 * tested. `toMatchObject` ignores fields that a row does not list: a row proves that its fields
 * are sent with these values, not that nothing else is. It does tell text from numbers: the
 * estates' `orderBy` "3" must become 3, while that of the projects stays "2".
 */
import { expect, test } from 'vitest';
import * as projects from '@/components/b-new-house-filter/fields';
import { openRange } from '@/composables/filter';
import * as contracts from '@/pages/contract/parts/filter';
import * as estates from '@/pages/sectionList/dropdown/values';
import * as signings from '@/pages/sign/parts/list/filter';
import * as viewings from '@/pages/takeLook/lookList/filter';

/**
 * The spread supplies whatever else an open range holds; `begin` and `end` come after it, so they
 * win. Lists treat the same dates differently: for 2026-03-01 to 2026-03-02, viewings and signings
 * expect the bare days, while contracts expect 2026-03-01 00:00:00 to 2026-03-02 23:59:59, which
 * takes in the whole last day.
 */
const range = (begin: string, end: string) => ({ ...openRange(), begin, end });
/**
 * First step of both paths in `zones`, so each entry of `districtList` must carry `cityId` "1".
 * The second path ends in the value "-1", which must be sent as an empty `districtId` beside its
 * city.
 */
const city = { name: '杭州', value: '1' };

// Each field has a value of its own, so that none can be sent in the place of another.
test.each<[list: string, sent: object, expected: object]>([
  [
    'viewings',
    viewings.conditionOf({
      stage: ['二看'],
      custBizType: ['buy'],
      status: ['已确认'],
      scope: { level: 2 },
      createDate: range('2026-03-01', '2026-03-02'),
      lookDate: range('2026-03-03', '2026-03-04'),
      custFrom: ['上门'],
    }),
    {
      stage: '二看',
      custBizType: 'buy',
      status: '已确认',
      userType: '按管理权限',
      userRange: 2,
      createDateBegin: '2026-03-01',
      createDateEnd: '2026-03-02',
      lookDateBegin: '2026-03-03',
      lookDateEnd: '2026-03-04',
      custFrom: ['上门'],
    },
  ],
  [
    'contracts',
    contracts.conditionOf({
      bizStatus: '已收齐',
      assignStatus: '分配中',
      door: { blockNo: '1', unitNo: '2', cell: '301' },
      agent: { id: 4 },
      relevantUser: { id: 5 },
      store: { id: 6 },
      createTime: range('2026-03-01', '2026-03-02'),
      finishTime: range('2026-03-03', '2026-03-04'),
      progress: ['交易中'],
    }),
    {
      bizStatus: '已收齐',
      assignStatus: '分配中',
      blockNo: '1',
      unitNo: '2',
      cell: '301',
      userId: 4,
      relevantUserId: 5,
      deptId: 6,
      begin: '2026-03-01 00:00:00',
      end: '2026-03-02 23:59:59',
      finishBegin: '2026-03-03 00:00:00',
      finishEnd: '2026-03-04 23:59:59',
      progressStatus: '交易中',
    },
  ],
  [
    'signings',
    signings.conditionOf({
      searchStr: '云栖',
      searchType: '小区',
      bizType: ['rent'],
      step: ['3'],
      days: range('2026-03-01', '2026-03-02'),
      scope: { agent: { userId: 4, userName: '顾念慈' } },
    }),
    {
      searchStr: '云栖',
      searchType: '小区',
      bizType: 'rent',
      step: 3,
      beginDate: '2026-03-01',
      endDate: '2026-03-02',
      rangeType: '按经纪人',
      rangeUser: 4,
    },
  ],
  [
    'estates',
    estates.conditionOf({ positionIn: [{ name: '滨江', districtName: '滨江' }], filter: ['5'], sectionType: ['别墅'], orderBy: ['3'] }),
    { positionIn: [{ name: '滨江', districtName: '滨江' }], filter: 5, sectionType: '别墅', orderBy: 3, orderByAvgPrice: 'DESC' },
  ],
  [
    'new-house projects',
    projects.conditionOf({
      uses: ['住宅'],
      zones: [
        [city, { name: '滨江', value: '7' }],
        [city, { name: '全部', value: '-1' }],
      ],
      totalPrice: range('100', '200'),
      unitPrice: range('30000', '40000'),
      struct: ['3', '4'],
      cooperationStatus: ['0'],
      status: ['在售', '待售'],
      distributionStatus: ['1'],
      area: range('80', '90'),
      orderBy: ['2'],
    }),
    {
      houseTypes: '住宅',
      districtList: [
        { cityId: '1', districtId: '7' },
        { cityId: '1', districtId: '' },
      ],
      totalPriceBegin: '100',
      totalPriceEnd: '200',
      unitPriceBegin: '30000',
      unitPriceEnd: '40000',
      layouts: '3,4',
      cooperationStatus: 0,
      status: '在售,待售',
      distributionStatus: '1',
      areaBegin: '80',
      areaEnd: '90',
      orderBy: '2',
    },
  ],
])('the list of %s is asked for what its filter shows', (_, sent, expected) => expect(sent).toMatchObject(expected));
