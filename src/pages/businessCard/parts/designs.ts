/** Where things stand on a card of 576 × 926 rpx: left and top. */
type Place = [left: number, top: number];

export interface Design {
  /** The number of its background. */
  ground: number;
  color: string;
  /** The texts are centred; their `left` is ignored. */
  centred?: boolean;
  avatar: [...Place, size: number];
  name: Place;
  tel: Place;
  company: Place;
  code: Place;
}

const cream = '#f9ddc8';

export const designs: Design[] = [
  { ground: 5, color: '#fff', centred: true, avatar: [211, 36, 154], name: [0, 206], company: [0, 284], tel: [0, 328], code: [380, 700] },
  { ground: 1, color: '#212223', avatar: [350, 350, 136], name: [90, 354], tel: [90, 436], company: [90, 528], code: [90, 664] },
  { ground: 2, color: cream, avatar: [356, 130, 138], name: [104, 144], tel: [104, 226], company: [104, 321], code: [364, 684] },
  { ground: 3, color: cream, centred: true, avatar: [212, 50, 152], name: [0, 218], company: [0, 298], tel: [0, 342], code: [88, 700] },
  { ground: 4, color: '#fff', avatar: [338, 118, 154], name: [70, 150], tel: [70, 228], company: [70, 328], code: [378, 744] },
];
