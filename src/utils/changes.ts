/** Records that are shown in several places: in lists, in details, in counts. */
export type RecordKind = 'house' | 'cust' | 'contract' | 'audit' | 'sign' | 'look' | 'notice' | 'report';

const changes = new Map<RecordKind, number>();

/** Whatever shows records of these kinds is loaded again when its page shows again. */
export const recordsChanged = (kinds: RecordKind | RecordKind[]) =>
  [kinds].flat().forEach((kind) => changes.set(kind, (changes.get(kind) ?? 0) + 1));

/** How many changes there have been: the number is another one after each of them. */
export const changesOf = (kinds: RecordKind | RecordKind[]) => [kinds].flat().reduce((sum, kind) => sum + (changes.get(kind) ?? 0), 0);

/**
 * Marks an endpoint that changes records, in the table of its API module:
 *
 *     deleteHouse: changing('house', form<ApiReply, OfHouse>('/house/deleteHouseById')),
 *
 * Without an answer nobody knows whether the record was changed, and a refusal often means that somebody else has changed it. So
 * these count too.
 */
export const changing = <Call extends (...args: never[]) => Promise<unknown>>(kinds: RecordKind | RecordKind[], call: Call) =>
  ((...args) => call(...args).finally(() => recordsChanged(kinds))) as Call;
