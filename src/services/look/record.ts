import type { PickedHouse } from '@/services/house/search';

/** `type` 1 is a photo, 2 a video. */
export interface LookFile {
  type: 1 | 2;
  url: string;
}

/** One that the service sends may lack its address. */
export type SavedLookFile = Pick<LookFile, 'type'> & Partial<LookFile>;

/** A listing or a new-house project, with the data for viewings and appointments. */
export interface ShownHome extends PickedHouse {
  unitNo?: string;
  unitName?: string;
  cell?: string;
  toilet?: number;
  totalFloor?: number;
  /** Of a project, in 万 a home. */
  totalPrice?: number;
}

/** One home of a viewing or an appointment. If the home was deleted, both records are missing. */
export interface ShownHouse {
  houseId: number;
  /** 1 a new-house project, 2 a second-hand listing. The same id with the other value is another home. */
  houseBizType?: 1 | 2;
  house?: ShownHome;
  houseNew?: ShownHome;
}

export const homeOf = ({ houseBizType, house, houseNew }: ShownHouse) => (houseBizType === 1 ? (houseNew ?? house) : house);

export interface LookHouse extends ShownHouse {
  content?: string;
  accompanyUserName?: string;
}

export interface Look {
  bizType?: 'sell' | 'rent';
  custName?: string;
  /** With "/" between its parts. */
  lookDate?: string;
  lookTime?: string;
  /** 1 or more in effect, 0 waiting for approval, -1 rejected, -2 withdrawn. */
  status?: number;
  createUserId?: number;
}

export interface LookDetail {
  isMine?: boolean;
  look?: Look;
  cust?: { custId: number };
  lookHouses?: LookHouse[];
  lookFiles?: SavedLookFile[];
  /** `phone` is the model of the customer's phone. */
  lookConfirm?: { createTimeString?: string; phone?: string; ip?: string; network?: string };
  lookRating?: { rating?: number; content?: string };
}

export interface LookAppointment {
  appointmentId: number;
  custId?: number;
  custName?: string;
  lookDateString?: string;
  address?: string;
  /** 1 open, 0 cancelled. */
  status?: number;
  /** The viewing that followed from it. */
  lookId?: number;
  /** The customer has confirmed it. */
  confirmId?: number;
  createUserId?: number;
  createUserName?: string;
}

export interface AppointmentHouse extends ShownHouse {
  /** Its row in a saved appointment. */
  detailId?: number;
}

export interface AppointmentDetail {
  isMine?: boolean;
  lookAppointment?: LookAppointment;
  lookAppointmentHouses?: AppointmentHouse[];
}

/** A row of the list of viewings, or of that of appointments. */
export interface LookRow extends Look, Partial<LookAppointment> {
  houseDescription?: string;
  /** The customer's first viewing. */
  firstLook?: boolean;
  /** They had seen one of its homes before. */
  repeatLook?: boolean;
  ratingId?: number;
}
