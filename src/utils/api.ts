import { request, requestPure, type ApiReply, type RequestOptions } from './request';

type Call = typeof request;

/** The service takes an id as a number or as text; a page has it as text from its query. */
export type Id = string | number;

/** Refuses unknown members, even if they come from a variable or a spread. TypeScript alone would allow those. */
type Only<Given, Known> = Given & Record<Exclude<keyof Given, keyof Known>, never>;

/** The function of an endpoint: `Sent` is its record of fields, or the list of its arguments. */
type Endpoint<Reply, Sent> = [Sent] extends [unknown[]]
  ? (...args: Sent) => Promise<Reply>
  : <Given extends Sent>(fields: Only<Given, Sent>) => Promise<Reply>;

/**
 * An API module is a table with a line an endpoint, which says what comes back and what is sent:
 *
 *     getPortalDesc: form<ApiReply<PortalTexts>, { houseId: Id }>(path),
 *     getDeptList: form<ApiReply & { deptList?: Dept[] }, [deptName: string]>(path, 'deptName'),
 *
 * With field names the function takes their values one by one, else one record. Where nothing is said, nothing can be
 * sent and the reply's `data` is unknown.
 */
function endpoint(call: Call, options: RequestOptions) {
  return <Reply = ApiReply, Sent extends object = []>(path: string, ...names: string[]) =>
    ((...args: unknown[]): Promise<Reply> => {
      const data = names.length ? Object.fromEntries(names.map((name, position) => [name, args[position]])) : (args[0] as object);
      return call<Reply>(path, { ...options, data });
    }) as Endpoint<Reply, Sent>;
}

const asJson = { contentType: 'application/json' };

export const form = endpoint(request, {});
export const json = endpoint(request, asJson);
export const get = endpoint(request, { method: 'get' });
/** An endpoint that answers with plain text. For all other endpoints, an answer that is not JSON is a failure. */
export const plainText = endpoint(request, { plainText: true });
/** An endpoint whose whole answer is a list. Any other answer counts as an empty list. */
export const list = endpoint(async (path, options) => {
  const answer = await request<unknown>(path, { ...options, plainText: true });
  return (Array.isArray(answer) ? answer : []) as never;
}, {});
/** An endpoint whose answer is not read: any 200 that is not a refusal is a success. */
export const unread = endpoint(async (path, options) => {
  const answer = await request<Partial<ApiReply> | undefined>(path, { ...options, plainText: true });
  return { code: 1, msg: answer?.msg, ok: answer?.ok !== false } as never;
}, {});
/** Like `json`, but it also sends fields that are `null`: this endpoint treats an empty field differently from a missing one. */
export function wholeJson<Reply = ApiReply, Sent extends object = []>(path: string) {
  const call = json<Reply, [text: string]>(path);
  return ((fields: object = {}) => call(JSON.stringify(fields))) as Endpoint<Reply, Sent>;
}
/** A POST without a body: its fields are in the address, even the empty ones. */
export const inAddress = endpoint((path, { data } = {}) => {
  const fields = Object.entries(data ?? {}).map(([name, value]) => [name, String(value ?? '')]);
  return request(`${path}?${new URLSearchParams(fields)}`);
}, {});
/** Calls that run before there is a session. */
export const pureForm = endpoint(requestPure, {});
export const pureJson = endpoint(requestPure, asJson);
export const pureGet = endpoint(requestPure, { method: 'get' });
