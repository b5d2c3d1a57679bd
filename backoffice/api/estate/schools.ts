/*
 * Answers questions about schools and the estates that feed them. The link between the two is not
 * stored: mappedTo derives it at each call from the business zone and the kind of estate. One
 * endpoint reads the link from the school's side, one from the estate's side, and the management
 * list only counts it.
 */
import { endpoints, json, must, ok, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { recordsOf, textOf } from '../../frame/query';
import { cities } from '../../world/estate/places';
import { schools, schoolsNear, type School } from '../../world/estate/schools';
import { sectionOf, sections } from '../../world/estate/sections';

/** A school takes the children of its business zone. */
const mappedTo = (school: School) => sections.find(({ zone, sectionType }) => zone === school.zone && /住宅|别墅/.test(sectionType));

/**
 * Takes searchStr and type out of the query, so that only the rest is left for the place filter.
 */
function schoolsFor({ searchStr, type, ...query }: Fields) {
  const districtList = recordsOf(query.districtList);
  // A place without a district stands for its whole city. The cityId is converted because
  // school.cityId is compared as a number.
  const liesIn = (school: School) =>
    districtList.some(({ cityId, district }) => Number(cityId) === school.cityId && (!district || district === school.district));
  return schools.find(
    (school) => school.name.includes(textOf(searchStr)) && (!type || school.type === type) && (!districtList.length || liesIn(school)),
  );
}

/** School districts. */
export default endpoints({
  '/school/list-school-for-manage.json': json(({ data }) =>
    ok({
      data: pageOf(
        schoolsFor(data).map((school) => ({ ...school, sectionCount: mappedTo(school).length })),
        data,
      ),
    }),
  ),

  '/school/list-cities-from-school.json': () =>
    ok({ data: cities.find(({ cityId }) => schools.all().some((school) => school.cityId === cityId)) }),

  '/school/list-district-from-school.json': ({ data }) =>
    ok({ districtList: [...new Set(schools.find(({ cityId }) => cityId === Number(data.cityId)).map(({ district }) => district))] }),

  '/section/list-mapperd-school.json': ({ data }) => ok({ data: pageOf(mappedTo(must(schools.get(data.schoolId), '该学校不存在')), data) }),

  '/school/list-mapperd-section.json': ({ data }) => {
    const section = sectionOf(data.sectionId);
    // The second test matters for an estate that is neither 住宅 nor 别墅: mappedTo leaves it out, so
    // it gets no schools even when some are near. The match is by object identity, so sectionOf
    // and sections.find must return the same object.
    const found = schoolsNear(section.zone).filter(
      (school) => mappedTo(school).includes(section) && (!data.type || school.type === data.type),
    );
    return ok({ data: pageOf(found, data) });
  },
});
