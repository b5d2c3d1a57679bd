interface Verdict {
  ok?: boolean;
  msg?: string;
}

/** Returns the reply, or throws it if it is a refusal. For the replies to several calls, throws the first refusal. */
export function accepted<Reply>(reply: Reply): Reply {
  const refusal = ([reply].flat() as (Verdict | undefined)[]).find((one) => one?.ok === false);
  if (refusal) throw refusal;
  return reply;
}

/** The text for the user after a failure: the service's message, or else the page's own text. */
export const failureText = (failure: unknown, own: string) => (failure as Verdict | undefined)?.msg || own;

/** For a call whose result the user does not need, such as a usage record: a failure is only written to the console. */
export async function optional<Reply>(call: Promise<Reply>): Promise<Reply | undefined> {
  try {
    return accepted(await call);
  } catch (failure) {
    console.warn('An optional call failed', failure);
    return undefined;
  }
}

/**
 * Removes the members that are `null` from a reply, at every depth, so that a missing value is always `undefined`. Lists keep
 * their positions.
 */
export function dropNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(dropNulls) as Value;
  if (typeof value !== 'object' || value === null) return value;
  const members = Object.entries(value).filter(([, member]) => member !== null);
  return Object.fromEntries(members.map(([name, member]) => [name, dropNulls(member)])) as Value;
}
