import { request, requestPure, type ApiReply, type RequestOptions } from './request';

type Call = typeof request;
export type Fields = Record<string, unknown>;

/**
 * An API module is a table with a line an endpoint:
 *
 *     getHouseList: json<HousePage>('/house/pc-list-by-condition.json'),
 *     deleteHouse: form<ApiReply, [houseId: string]>('/house/deleteHouseById', 'houseId'),
 *
 * With field names the function takes their values one by one, else one record.
 */
function endpoint(call: Call, options: RequestOptions) {
  return <Reply = ApiReply, Args extends unknown[] = [data?: object | string]>(path: string, ...names: string[]) =>
    (...args: Args): Promise<Reply> => {
      const data = names.length ? Object.fromEntries(names.map((name, position) => [name, args[position]])) : (args[0] as object);
      return call<Reply>(path, { ...options, data });
    };
}

const asJson = { contentType: 'application/json' };

export const form = endpoint(request, {});
export const json = endpoint(request, asJson);
export const get = endpoint(request, { method: 'get' });
/** Calls that run before there is a session. */
export const pureForm = endpoint(requestPure, {});
export const pureJson = endpoint(requestPure, asJson);
export const pureGet = endpoint(requestPure, { method: 'get' });
