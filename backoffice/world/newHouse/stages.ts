export const stages = {
  报备审核中: -2,
  报备失败: -1,
  无效: 0,
  报备成功: 1,
  到访审核中: 6,
  已到访: 2,
  已认筹: 3,
  已认购: 4,
  已成交: 5,
} as const;

export type StageName = keyof typeof stages;
export type Stage = (typeof stages)[StageName];

export const stageName = (status: Stage) => (Object.keys(stages) as StageName[]).find((name) => stages[name] === status)!;

/** The customer can be reported to the project again. */
export const hasLapsed = (status: Stage) => status === stages.报备失败 || status === stages.无效;

/** The stages that wait for a review: the stages that follow, and the codes of the messages that ask for it and tell its result. */
const reviews = [
  { at: stages.报备审核中, what: '报备', passed: stages.报备成功, refused: stages.报备失败, asks: 1301, tells: 1302 },
  { at: stages.到访审核中, what: '到访', passed: stages.已到访, refused: stages.报备成功, asks: 1305, tells: 1306 },
];

export type Review = (typeof reviews)[number];

export const reviewOf = (status: Stage) => reviews.find(({ at }) => at === status);

/** The review that has led to a stage, if one has. */
export const reviewBefore = (status: Stage) => reviews.find(({ passed, refused }) => status === passed || status === refused);
