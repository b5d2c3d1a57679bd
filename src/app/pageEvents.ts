import type { RoutePath } from './pages';

/**
 * What travels between a page and its opener, by route. Each area adds its pages in `pages/<area>/events.ts`;
 * a page that is not named has no events.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- the areas widen it
export interface PageEvents {}

/** The names of the events and what each carries; `void` for nothing. */
export interface Events {
  /** From the opener. */
  gets?: object;
  /** To the opener. */
  answers?: object;
}

/** A page is identified by its route. A component that serves many pages names the events that they share. */
export type PageKind = RoutePath | Events;

type EventsOf<Page> = Page extends keyof PageEvents ? PageEvents[Page] : Page;
type Side<Declared, Name extends keyof Events> = Declared extends Record<Name, infer Table> ? Table : never;
type NameIn<Table> = Table extends unknown ? keyof Table & string : never;
type DataIn<Table, Name> = Table extends unknown ? Table[Name & keyof Table] : never;

export type MessageName<Page> = NameIn<Side<EventsOf<Page>, 'gets'>>;
export type MessageData<Page, Name> = DataIn<Side<EventsOf<Page>, 'gets'>, Name>;
export type AnswerName<Page> = NameIn<Side<EventsOf<Page>, 'answers'>>;
export type AnswerData<Page, Name> = DataIn<Side<EventsOf<Page>, 'answers'>, Name>;

/** An answer as a value: only its name if it has no data. */
export type Answer<Page> = {
  [Name in AnswerName<Page>]: undefined extends AnswerData<Page, Name>
    ? Name | [Name, AnswerData<Page, Name>]
    : [Name, AnswerData<Page, Name>];
}[AnswerName<Page>];

export type Listener<Data> = [Data] extends [void] ? () => void : (data: Data) => void;

/** An empty object type would let every name pass. */
type Only<Table> = [keyof Table] extends [never] ? Record<string, never> : Table;

export type HandlersOf<Page> = Only<{ [Name in AnswerName<Page>]?: Listener<AnswerData<Page, Name>> }>;
export type MessagesOf<Page> = Only<{ [Name in MessageName<Page>]?: MessageData<Page, Name> }>;
