interface Verdict {
  ok?: boolean;
  msg?: string;
}

/** Hands a reply on, or throws it when it is a refusal. Of the replies to several calls the first refusal is thrown. */
export function accepted<Reply>(reply: Reply): Reply {
  const refusal = ([reply].flat() as (Verdict | undefined)[]).find((one) => one?.ok === false);
  if (refusal) throw refusal;
  return reply;
}

/** What the user is told of a failure: the service's words, else the page's own. */
export const failureText = (failure: unknown, own: string) => (failure as Verdict | undefined)?.msg || own;

/** For a call that the user neither waits for nor misses, such as a usage record: its failure goes to the console only. */
export async function optional<Reply>(call: Promise<Reply>): Promise<Reply | undefined> {
  try {
    return accepted(await call);
  } catch (failure) {
    console.warn('An optional call failed', failure);
    return undefined;
  }
}

/** Takes the members that are `null` out of a reply, at every depth, so that what is absent has one form. Lists keep their positions. */
export function dropNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(dropNulls) as Value;
  if (typeof value !== 'object' || value === null) return value;
  const members = Object.entries(value).filter(([, member]) => member !== null);
  return Object.fromEntries(members.map(([name, member]) => [name, dropNulls(member)])) as Value;
}
