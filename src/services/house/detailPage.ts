import type { House, HouseAuth, HouseDetailReply, HouseMedium, HouseRole, Person } from './record';

/** What a listing's page offers to the pages opened from it: `page.below<HouseDetailPage>()`. */
export interface HouseDetailPage extends Record<HouseRole, Person> {
  houseId: string;
  bizType: House['bizType'];
  house: House;
  houseAuth: HouseAuth;
  houseSealLog: HouseDetailReply['houseSealLog'];
  /** Certificate pictures, once they are known. */
  housePapers: HouseMedium[] | undefined;
  currentUser: Person;
  /** Loads the listing again if it was changed or is old. */
  refresh: () => Promise<void>;
}
