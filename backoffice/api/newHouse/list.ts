/*
 * Lists the new-housing projects a user finds, and the section names and cities to filter them by.
 * Project and section lists share `findNewHouses`, while the cities come from the whole project
 * table.
 */
import { endpoints, json, ok } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { findNewHouses } from '../../world/newHouse/query';
import { newHouses } from '../../world/newHouse/newHouses';
import { cities } from '../../world/estate/places';

export default endpoints({
  '/houseNew/list-house-new.json': json(({ data, user }) => ok({ data: pageOf(findNewHouses(user, data), data) })),

  '/houseNew/list-house-new-section.json': ({ data, user }) =>
    ok({ data: findNewHouses(user, { section: data.sectionName }).map(({ section }) => section) }),

  '/houseNew/list-house-new-city.json': () => {
    // A set keeps each city once, however many projects it has.
    const withProjects = new Set(newHouses.all().map(({ cityId }) => cityId));
    return ok({ data: cities.find(({ cityId }) => withProjects.has(cityId)) });
  },
});
