/** The name of each use in the file names of its default pictures. */
export const pictureNames: Record<string, string | undefined> = {
  住宅: 'zhuzhai',
  别墅: 'bieshu',
  写字楼: 'xiezilou',
  商铺: 'shangpu',
  厂房: 'changfang',
  仓库: 'cangku',
  车位: 'chewei',
  土地: 'tudi',
};
