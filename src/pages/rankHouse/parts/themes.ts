import type { RankKind } from '@/services/rankHouse/api';
import { rankPicture } from './rankings';

const named = (prefix: string, names: string, colours: string) => {
  const values = colours.split(' ');
  return Object.fromEntries(names.split(' ').map((name, position) => [`--rank-${prefix}-${name}`, values[position]]));
};

/** "tagm" is the tag of a status. */
const cards = (colours: string) => named('item', 'background title sub price tag-color tag-bg tagm-color tagm-bg', colours);
const page = (colours: string) =>
  named('house', 'color disable back tabber-color tabber-disable tabber-active tabber-background background navbar', colours);

const lightCards = cards('#FFFFFF #000000 #999999 #FF2F2F #849BB0 #EDEFF2 #FFFFFF #FF4E4E');

export const pageThemes: Record<RankKind, Record<string, string | undefined>> = {
  secondHouse: {
    ...page('#FFEE8A #8A937F #FFEE8A #FFEE8A #7C8991 #061119 #0A1A24 #1F272F #1F272F'),
    ...cards('#000000 #FFFFFF #959595 #FFEE8A #FFFFFF #474C51 #191F26 #FFEE8A'),
    '--rank-house-banner': `url(${rankPicture('house-banner-black.jpg')})`,
  },
  newHouse: {
    ...page('#FFFFFF #FFBBB9 #FFFFFF #FF4D4B #FFC6C5 #FFFFFF #FF8481 #FF5F50 #FF4948'),
    ...lightCards,
    '--rank-house-banner': `url(${rankPicture('house-banner-red.jpg')})`,
  },
};

export interface PosterLayout {
  number: number;
  background: string;
  /** Of the title and the date. */
  color: string;
  /** The head is high, and the list lies over its foot. */
  tall?: boolean;
  cards: Record<string, string | undefined>;
}

export const posterLayouts: PosterLayout[] = [
  { number: 1, background: '#2F6BEF', color: '#FFFFFF', cards: lightCards },
  {
    number: 2,
    background: '#1F272F',
    color: '#FFEE8A',
    tall: true,
    cards: cards('#000 #fff #959696 #FFEE8A #D5D6D7 #474C51 #191F26 #FFEE8A'),
  },
  { number: 3, background: '#FF7163', color: '#FFFFFF', cards: lightCards },
  { number: 4, background: '#14584A', color: '#F6E3B0', tall: true, cards: lightCards },
];
