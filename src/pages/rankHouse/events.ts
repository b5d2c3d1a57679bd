declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/rankHouse/rankList/index': { gets: { initCondition: { bizType: number; type?: number; district?: string; zone?: string } } };
  }
}

export {};
