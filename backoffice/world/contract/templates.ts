/** The company's steps from signing to handover. Each has its day, counted from the signing. */
export const templates: { progressId: number; progressName: string; steps: [stepName: string, days: number][] }[] = [
  {
    progressId: 1,
    progressName: '按揭贷款流程',
    steps: [
      ['网签备案', 3],
      ['贷款面签', 10],
      ['缴税过户', 35],
      ['银行放款', 50],
      ['物业交割', 60],
    ],
  },
  {
    progressId: 2,
    progressName: '全款流程',
    steps: [
      ['网签备案', 3],
      ['资金监管', 7],
      ['缴税过户', 20],
      ['物业交割', 30],
    ],
  },
];
