import type { Fact } from '@/components/b-facts/fact';
import type { CustRecord, HouseRecord, NewHouseRecord } from '@/components/block-item/records';
import type { Business } from '@/services/audit/businesses';
import type { ApprovalRecord } from '@/services/audit/record';
import type { Playable } from '@/services/call/recording';
import type { Id } from '@/utils/api';
import type { Tag, Tone } from '@/utils/tags';
import type { Batch } from '../events';

/** A piece of a line; `style` is one of the shared text classes, and with `tap` it is a link. */
export type Piece = string | { text?: string; style?: 'second' | 'lead' | 'label'; icon?: string; stars?: number; tap?: () => unknown };
export type Line = Piece | Piece[];

export interface Picture {
  url: string;
  imgDesc?: string;
}

/** A row with a portrait, or with a badge in its place. */
export interface Person {
  avatar?: string;
  badge?: { text?: string; tone: Tone };
  name: string;
  note?: string;
  right?: string;
  tap?: () => unknown;
}

export type Block =
  | { kind: 'card'; type: 'house' | 'cust' | 'newHouse'; data?: CustRecord & HouseRecord & NewHouseRecord }
  | { kind: 'lines'; lines: Line[] }
  | { kind: 'facts'; facts: Fact[] }
  | { kind: 'tags'; tags: Tag[] }
  | { kind: 'pictures'; pictures: Picture[]; size?: string; tap?: () => unknown }
  | { kind: 'video'; url: string }
  | { kind: 'files'; list: { url: string }[] }
  | { kind: 'recording'; recording: Playable }
  | { kind: 'people'; people: Person[] }
  | { kind: 'beside'; sides: Part[] }
  // These two load what they show.
  | { kind: 'log'; bizType: 'house' | 'cust'; bizId: Id }
  | { kind: 'batch'; batch: Batch; business: string };

export interface Part {
  title?: string;
  blocks: Block[];
}

/** What an approver sees of a record. */
export type Item = (record: ApprovalRecord, business: Business, code: string) => Part[];

type Absent = undefined | false | '' | 0;
export const present = <Entry>(entries: (Entry | Absent)[]) => entries.filter(Boolean) as Entry[];

export const part = (title: string | undefined, ...blocks: (Block | Absent)[]): Part => ({ title, blocks: present(blocks) });

export const lines = (...given: (Line | Absent)[]): Block => ({ kind: 'lines', lines: present(given) });

export const grey = (text?: string): Piece => ({ text, style: 'second' });

export const labelled = (label: string, value?: Piece, none = '-'): Line => [grey(label), value || none];

export const card = (type: 'house' | 'cust' | 'newHouse', data?: CustRecord & HouseRecord & NewHouseRecord): Block => ({
  kind: 'card',
  type,
  data,
});

export const houseCard = ({ house }: ApprovalRecord) => part(undefined, card('house', house));

/** Takes pictures, their addresses, or the addresses joined by ","; gives nothing when there are none. */
export function pictures(given: string | (string | Picture)[] = [], size?: string): Block | undefined {
  const list = present(typeof given === 'string' ? given.split(',') : given);
  return list.length ? { kind: 'pictures', pictures: list.map((url) => (typeof url === 'string' ? { url } : url)), size } : undefined;
}

export const wide = 'h_160,w_240';

export const video = (url?: string): Block | undefined => (url ? { kind: 'video', url } : undefined);

export const recording = ({ recording }: ApprovalRecord): Block | undefined =>
  recording?.recording && { kind: 'recording', recording: recording.recording };

/** Shown if a block is missing. */
export const none = (text: string) => lines(grey(text));
