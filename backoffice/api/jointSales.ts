/*
 * Issues a new random token for a listing, provided that its joint-sales record exists and has a
 * truthy status.
 */
import { randomUUID } from 'node:crypto';
import { endpoints, must, ok } from '../frame/endpoints';
import { houseOf } from '../world/changes';
import { jointSales } from '../world/jointSales';

/** Listings that brokers of other companies may sell. */
export default endpoints({
  '/mls-house/get-mls-house-token.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(jointSales.get(house.houseId)?.status, '该房源未在联卖中');
    return ok({ data: randomUUID() });
  },
});
