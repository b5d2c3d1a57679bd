import { table } from '../../frame/table';

/** The state of a listing on the outside platform that the company works with. */
interface PushedHouse {
  houseId: number;
  isPush: 0 | 1;
  claimTimeString: string;
  /** 30 synchronised, -3 refused for the reason in `message`. */
  status: number;
  message: string;
  /** 10 under review, 30 on-line. */
  xflOnlineStatus?: number;
  xflOnlineMsg?: string;
}

export const pushedHouses = table<PushedHouse>('houseId');
