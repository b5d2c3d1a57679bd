/*
 * Answers the project list, the section suggestions and the city choices for new housing. The
 * first two search on behalf of the user, whereas the cities depend only on the projects in the
 * table.
 */
import { endpoints, ok } from '../frame/endpoints';
import { pageOf } from '../frame/paging';
import { findNewHouses } from '../world/newHouseQuery';
import { newHouses } from '../world/newHouses';
import { cities } from '../world/places';

export default endpoints({
  '/houseNew/list-house-new.json': ({ data, user }) => ok({ data: pageOf(findNewHouses(user, data), data) }),

  '/houseNew/list-house-new-section.json': ({ data, user }) =>
    ok({ data: findNewHouses(user, { section: data.sectionName }).map(({ section }) => section) }),

  '/houseNew/list-house-new-city.json': () => {
    // Collected once before the filter, so the project table isn't scanned again for each city.
    const withProjects = new Set(newHouses.all().map(({ cityId }) => cityId));
    return ok({ data: cities.find(({ cityId }) => withProjects.has(cityId)) });
  },
});
