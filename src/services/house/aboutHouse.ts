import { request, type ApiReply, type RequestOptions } from '@/utils/request';

/** A call that names its listing in the address and has no body: `viewKey: aboutHouse(path)`. */
export const aboutHouse =
  <Reply = ApiReply>(path: string, options?: RequestOptions) =>
  (houseId: string | number) =>
    request<Reply>(`${path}?houseId=${encodeURIComponent(houseId)}`, options);
