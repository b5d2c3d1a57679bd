import type { IncomingHttpHeaders } from 'node:http';
import type { Staff } from '../world/staff/staff';

/** Form fields, JSON body and query in one record. Form texts stay texts. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Fields = Record<string, any>;

export interface UploadedFile {
  name: string;
  type: string;
  bytes: Buffer;
}

export interface OpenCall {
  data: Fields;
  files: UploadedFile[];
  headers: IncomingHttpHeaders;
  /** Gives the caller a session; the reply carries its cookie. */
  signIn(userId: number): void;
  signOut(): void;
}

export interface Call extends OpenCall {
  user: Staff;
}

export interface Endpoint {
  (call: Call): unknown;
  /** Answers without a session too. */
  open?: true;
}

export type Endpoints = Record<string, Endpoint>;

/** One area of the service: path → what answers it. */
export const endpoints = (table: Endpoints) => table;

export const open = (handler: (call: OpenCall) => unknown): Endpoint =>
  Object.assign((call: OpenCall) => handler(call), { open: true as const });

export const ok = (fields: object = {}) => ({ ok: true, code: 1, msg: '', ...fields });

export const refuse = (msg: string, code = 0, fields: object = {}) => ({ ok: false, code, msg, ...fields });

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 0,
  ) {
    super(message);
  }
}

type Given<Value> = Exclude<Value, undefined | null | false | ''>;

/** Gives the value back, or ends the call with a refusal: `const house = must(houses.get(data.houseId), '房源不存在')`. */
export function must<Value>(value: Value, msg: string, code = 0): Given<Value> {
  if (value === undefined || value === null || value === false || value === '') throw new Refusal(msg, code);
  return value as Given<Value>;
}
