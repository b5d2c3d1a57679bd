import type { IncomingHttpHeaders } from 'node:http';
import type { Staff } from '../world/staff/staff';

/** Form fields, JSON body and query in one record. Values of a form are texts. */
export type Fields = Record<string, unknown>;

export type Texts<Name extends string> = Record<Name, string>;

export interface UploadedFile {
  name: string;
  type: string;
  bytes: Buffer;
}

/** `Sent` declares the types of some fields. Nothing checks them, so use `must` for that. */
export interface OpenCall<Sent = Fields> {
  data: Sent & Fields;
  files: UploadedFile[];
  headers: IncomingHttpHeaders;
  /** Gives the caller a session; the reply carries its cookie. */
  signIn(userId: number): void;
  signOut(): void;
}

export interface Call<Sent = Fields> extends OpenCall<Sent> {
  user: Staff;
}

/** Taken from a method, because then TypeScript lets each endpoint declare its own `Sent`. */
type Handler = { answer(call: Call): unknown }['answer'];

export type Endpoint = Handler & {
  /** Can be called without a session. */
  open?: true;
  /** Takes a JSON body; all others take a form. */
  json?: true;
};

export type Endpoints = Record<string, Endpoint>;

/** One area of the service: path → what answers it. */
export const endpoints = (table: Endpoints) => table;

export const open = <Sent = Fields>(handler: (call: OpenCall<Sent>) => unknown): Endpoint =>
  Object.assign((call: Call) => handler(call as OpenCall<Sent>), { open: true as const });

export const json = (handler: Endpoint): Endpoint => Object.assign((call: Call) => handler(call), handler, { json: true as const });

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
