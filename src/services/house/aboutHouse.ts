import { request, type ApiReply } from '@/utils/request';

/** A call that names its listing in the address and has no body: `viewKey: aboutHouse(path)`. */
export const aboutHouse =
  <Reply = ApiReply>(path: string) =>
  (houseId: string | number) =>
    request<Reply>(`${path}?houseId=${encodeURIComponent(houseId)}`);
