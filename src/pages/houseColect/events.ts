/**
 * Types what two pages answer their openers: a chosen search, and a tag as text.
 */
export interface ChosenSearch {
  type: 'section' | 'title';
  str: string;
}

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/houseColect/houseColectList/searchSelect/index': { answers: { getSearch: ChosenSearch } };
    '/pages/houseColect/houseColectDetail/index': { answers: { tagged: string } };
  }
}
