/** Amounts come as numbers or as text such as "12,345元". */
export const amountOf = (amount?: number | string | null) => Number(String(amount ?? 0).replace(/[,，元\s]/g, '')) || 0;
