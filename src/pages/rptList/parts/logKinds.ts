/*
 * Turns a log reply into one flat list of rows for the page. The reply's type selects a function
 * from a table; that function reads the matching member of the user and pairs the logs in it with
 * a card. Most of these functions come from one builder that is given the names of the members. A
 * type that is not in the table leaves the person's row without entries.
 */
import type { SectionDisk } from '@/services/houseWash/api';
import type { LoggedUser, LogReply, RptLog, Subject } from '@/services/rpt/logs';
import { articleCard, batchCard, contractCard, custCard, houseCard, newHouseCard, posterCard, rankingCard, type Card } from './cards';

interface Entry {
  card?: Card;
  disk?: SectionDisk;
  logs?: RptLog[];
}

type Kind = (user: LoggedUser) => Entry[] | undefined;

/**
 * Takes its arguments in steps: the member names, then the card, then the user. Stopping after the
 * first step gives builders that several types share. A user without the list gives undefined,
 * which rowsOf treats as no entries.
 */
const listed =
  (list: 'houseDtos' | 'assignDtos' | 'items', logs: 'logDtos' | 'assignLogDtos' | 'logs') =>
  (cardOf?: (subject: Subject) => Card | undefined): Kind =>
  (user) =>
    user[list]?.map((subject) => ({ card: cardOf?.(subject), logs: subject[logs] }));

const records = listed('houseDtos', 'logDtos');
const items = listed('items', 'logs');

/** For each type of reply: the member with a person's entries, and the card that shows them. */
const kinds: Partial<Record<string, Kind>> = {
  // All logs form a single entry without a card, and that entry exists even if the person has no
  // logs.
  attend: ({ attendLodDtos }) => [{ logs: attendLodDtos }],
  cust: records(custCard),
  house: records((house) => (house.houseId ? houseCard(house) : undefined)),
  publish: records(houseCard),
  newHouse: records(newHouseCard),
  mixHouse: records((house) => (house.bizType === 'new' ? newHouseCard : houseCard)(house)),
  assign: listed('assignDtos', 'assignLogDtos')(contractCard),
  // Each disk is its own only log, so one object is used for both members.
  sectionDisk: ({ sectionDiskLogDtos }) => sectionDiskLogDtos?.map((disk) => ({ disk, logs: [disk] })),
  portalUser: items(),
  'house-2': items(houseCard),
  'newHouse-2': items(newHouseCard),
  loginPoster: items(posterCard),
  houseBatchShare: items(batchCard),
  portalArticle: items((article) => (article.bizId ? articleCard(article) : undefined)),
  rankingHouse: items(rankingCard),
};

type Row = { user: LoggedUser } | { entry: Entry };

/** Each person followed by their entries, as one list, so that only the rows near the screen are drawn. */
export const rowsOf = ({ type = '', rptDetailList = [] }: LogReply) =>
  rptDetailList.flatMap(({ user = {} }): Row[] => [{ user }, ...(kinds[type]?.(user) ?? []).map((entry) => ({ entry }))]);
