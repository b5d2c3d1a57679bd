/** Icon classes in use and the glyphs that draw them, one line each. */
export const icons: Record<string, string> = {
  iconxiangzuo: 'chevron-left',
  iconchevron: 'chevron-right',
  iconxiangxia: 'chevron-down',
  iconsearch: 'search',
  'iconx-circle': 'circle-x-filled',
  icondone: 'check',
  iconx: 'x',
  iconedit: 'pencil',
  iconchecked: 'circle-check-filled',
  iconunchecked: 'circle',
  iconupload: 'photo-plus',
  iconvideo: 'video-plus',
  iconarrowdown: 'arrow-down',
  icontip: 'info-circle-filled',
  iconplay: 'player-play-filled',
  iconpause: 'player-pause-filled',
  iconhelp: 'help-circle',
  iconpaixu2x: 'arrows-sort',
  iconxialaxiaosanjiao: 'caret-down-filled',
  'iconplus-circle': 'circle-plus',
  'iconminus-circle': 'circle-minus',
  iconstar: 'star-filled',
  iconpin: 'pin-filled',
};

/** Those that the first screen shows. */
export const startIcons: string[] = ['iconxiangzuo', 'iconchevron', 'iconsearch'];
