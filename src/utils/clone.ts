/** A deep copy of plain data. Unlike `structuredClone` it takes reactive values too. */
export const clone = <Value>(value: Value) => (value === undefined ? value : (JSON.parse(JSON.stringify(value)) as Value));
