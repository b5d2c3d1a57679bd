/** Why a listing or a customer is invalid. */
export const subStatuses = ['暂缓', '内成交', '外成交', '信息有误', '其他'];
