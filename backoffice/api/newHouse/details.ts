/*
 * Serves one new-housing project's detail, photos, mini-program link and gift. Each handler
 * resolves the project through `projectOf` for the asking user.
 */
import { endpoints, ok } from '../../frame/endpoints';
import { jumpLink } from '../../world/share/links';
import { projectOf, projectPhotos } from '../../world/share/subjects';
import { profile } from '../../world/staff/staff';

/** Two of three projects offer a gift. */
const redPackets = [{ type: '现金红包', content: '888' }, { type: '礼品券', content: '200元购物卡' }, undefined];

/**
 * The gift follows from the project's id, so it stays the same between requests: id 4 gives (4 -
 * 1) % 3 = 0, the cash gift, and id 3 gives index 2, no gift.
 */
export default endpoints({
  '/houseNew/get-house-new-detail.json': ({ data, user }) => ok({ data: projectOf(user, data.houseId), currentUser: profile(user) }),

  '/houseNew/get-house-new-img.json': ({ data, user }) =>
    ok({ data: { imgList: projectPhotos(projectOf(user, data.houseId)).map((url) => ({ url, type: 1 })) } }),

  '/houseNew/get-xcx-url-link.json': ({ data, user, headers }) => ok({ data: projectOf(user, data.houseId) && jumpLink(headers.host) }),

  '/houseNew/get-red-packet.json': ({ data, user }) =>
    ok({ data: redPackets[(projectOf(user, data.houseId).houseId - 1) % redPackets.length] }),
});
