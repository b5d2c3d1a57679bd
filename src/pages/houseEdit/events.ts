declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/houseEdit/index': { answers: { save: void } };
    '/pages/houseEdit/simpleAddHouse/index': { answers: { save: void } };
  }
}

export {};
