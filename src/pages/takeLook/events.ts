declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/takeLook/lookRemind/index': { gets: { initData: { appointmentId: number }[] } };
    '/pages/takeLook/searchCust/index': { answers: { save: { custId: number; custName: string; custType: 'buy' | 'findRent' } } };
  }
}

export {};
