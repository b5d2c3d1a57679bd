/*
 * Gathers the approvals that the table starts with. Each area returns its filings with an
 * applicant and a time, and `withSteps` turns them into full approvals at the end. New listings
 * are found by their status, so the listings must be in place before this runs.
 */
import type { Approval } from './approvals';
import { custSamples } from './samples/custs';
import { houseSamples } from './samples/houses';
import { otherSamples } from './samples/others';
import { withSteps, type Seeded } from './seeded';
import { seedContractApprovals } from '../contract/seedApprovals';
import { seedLookApprovals } from '../look/recording';
import { newListingFiling } from '../house/entry';
import { seedSignApprovals } from '../sign/seed';
import { staff } from '../staff/staff';
import { houses } from '../house/houses';

/** New listings that need an approval before colleagues may see them. */
const newListings = (): Seeded[] =>
  houses
    .find(({ status }) => status === '待审核')
    .map((house) => ({
      ...newListingFiling(staff.get(house.createUserId)!, house),
      applyUserId: house.createUserId!,
      createTime: house.createTime,
    }));

/**
 * The sources run when this is called, not on import, and their results keep the order of the
 * array.
 */
export const seedApprovals = (): Approval[] =>
  [newListings, seedContractApprovals, seedLookApprovals, seedSignApprovals, houseSamples, custSamples, otherSamples]
    .flatMap((seed): Seeded[] => seed())
    .map(withSteps);
