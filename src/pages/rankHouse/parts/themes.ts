/*
 * Keeps the colours of the ranking pages and of the share posters as CSS custom properties. Two
 * sets of card colours, light and dark, are the base for both: a page theme spreads one of them
 * among its own properties, and a poster layout carries one in `cards`. The banner pictures come
 * from `rankPicture`.
 */
import type { RankKind } from '@/services/rankHouse/api';
import { rankPicture } from './rankings';

/** The colours of an entry; "tagm" is the tag of a status. */
type CardColour = 'background' | 'title' | 'sub' | 'price' | 'tag-color' | 'tag-bg' | 'tagm-color' | 'tagm-bg';
/**
 * The keys are built from the colour names, so a theme that leaves out a property does not
 * compile. A new name in `CardColour` must therefore be given a value in both card sets.
 */
type CardTheme = Record<`--rank-item-${CardColour}`, string>;

/**
 * `banner` is the exception among these names: its value is a `url(...)`, not a colour.
 */
type PageColour =
  'color' | 'disable' | 'back' | 'background' | 'navbar' | 'banner' | `tabber-${'color' | 'disable' | 'active' | 'background'}`;
type PageTheme = Record<`--rank-house-${PageColour}`, string> & CardTheme;

const lightCards: CardTheme = {
  '--rank-item-background': '#FFFFFF',
  '--rank-item-title': '#000000',
  '--rank-item-sub': '#999999',
  '--rank-item-price': '#FF2F2F',
  '--rank-item-tag-color': '#849BB0',
  '--rank-item-tag-bg': '#EDEFF2',
  '--rank-item-tagm-color': '#FFFFFF',
  '--rank-item-tagm-bg': '#FF4E4E',
};

const darkCards: CardTheme = {
  '--rank-item-background': '#000000',
  '--rank-item-title': '#FFFFFF',
  '--rank-item-sub': '#959595',
  '--rank-item-price': '#FFEE8A',
  '--rank-item-tag-color': '#FFFFFF',
  '--rank-item-tag-bg': '#474C51',
  '--rank-item-tagm-color': '#191F26',
  '--rank-item-tagm-bg': '#FFEE8A',
};

/**
 * Page and card properties have different prefixes, so the spread cards never clash with the
 * page's own entries. Second-hand houses get the dark cards, new houses the light ones.
 */
export const pageThemes: Record<RankKind, PageTheme> = {
  secondHouse: {
    ...darkCards,
    '--rank-house-color': '#FFEE8A',
    '--rank-house-disable': '#8A937F',
    '--rank-house-back': '#FFEE8A',
    '--rank-house-tabber-color': '#FFEE8A',
    '--rank-house-tabber-disable': '#7C8991',
    '--rank-house-tabber-active': '#061119',
    '--rank-house-tabber-background': '#0A1A24',
    '--rank-house-background': '#1F272F',
    '--rank-house-navbar': '#1F272F',
    '--rank-house-banner': `url(${rankPicture('house-banner-black.jpg')})`,
  },
  newHouse: {
    ...lightCards,
    '--rank-house-color': '#FFFFFF',
    '--rank-house-disable': '#FFBBB9',
    '--rank-house-back': '#FFFFFF',
    '--rank-house-tabber-color': '#FF4D4B',
    '--rank-house-tabber-disable': '#FFC6C5',
    '--rank-house-tabber-active': '#FFFFFF',
    '--rank-house-tabber-background': '#FF8481',
    '--rank-house-background': '#FF5F50',
    '--rank-house-navbar': '#FF4948',
    '--rank-house-banner': `url(${rankPicture('house-banner-red.jpg')})`,
  },
};

export interface PosterLayout {
  number: number;
  background: string;
  /** Of the title and the date. */
  color: string;
  /** The header is high, and the list covers its lower part. */
  tall?: boolean;
  cards: CardTheme;
}

/**
 * Layout 2 changes the tag colour of the dark cards from #FFFFFF to #D5D6D7. The override must
 * follow the spread to take effect, and the copy leaves the second-hand page's theme as it is.
 */
export const posterLayouts: PosterLayout[] = [
  { number: 1, background: '#2F6BEF', color: '#FFFFFF', cards: lightCards },
  {
    number: 2,
    background: '#1F272F',
    color: '#FFEE8A',
    tall: true,
    cards: { ...darkCards, '--rank-item-tag-color': '#D5D6D7' },
  },
  { number: 3, background: '#FF7163', color: '#FFFFFF', cards: lightCards },
  { number: 4, background: '#14584A', color: '#F6E3B0', tall: true, cards: lightCards },
];
