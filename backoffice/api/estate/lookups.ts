/*
 * Answers the lookups of entry forms, narrowing from section to block, unit and room, along with
 * districts and zones. Blocks are found by section id and block number, units by their block, and
 * rooms by the units found. An unknown block or unit gives an empty list, not an error, so a form
 * can ask while its fields are still being filled in.
 */
import { endpoints, json, ok, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import { districts, homeCity, zones } from '../../world/estate/places';
import { blocks, rooms, units } from '../../world/estate/rooms';
import { sectionOf, sectionsLike } from '../../world/estate/sections';

/**
 * The section id may come as text and is converted, but the block number is compared exactly as
 * sent.
 */
const blockOf = ({ sectionId, blockNo }: Fields) =>
  blocks.first((block) => block.sectionId === Number(sectionId) && block.blockNo === blockNo);

/**
 * With no such block the wanted id is undefined, which no unit of a real block has, so the result
 * is empty.
 */
function unitsOf(data: Fields) {
  const block = blockOf(data);
  return units.find(({ blockId }) => blockId === block?.blockId);
}

/** What entry forms look up in the estate dictionary. */
export default endpoints({
  '/section/searchSectionList.json': ({ data }) => ok({ data: pageOf(sectionsLike(data.sectionName), { size: 20 }) }),
  '/section/searchSectionById.json': ({ data }) => ok({ section: sectionOf(data.sectionId) }),
  '/section/get-for-save-house.json': ({ data }) => ok({ data: { buildYear: sectionOf(data.sectionId).buildYear } }),

  '/section/listSectionBlockBySectionId.json': ({ data }) => blocks.find(({ sectionId }) => sectionId === Number(data.sectionId)),
  '/section/listUnit.json': ({ data }) => unitsOf(data),
  '/section/listCells.json': ({ data }) => {
    // Without a unit number, the rooms of all units in the block are returned.
    const asked = unitsOf(data).filter(({ unitNo }) => !data.unitNo || unitNo === data.unitNo);
    return rooms.find((room) => asked.some(({ unitId }) => unitId === room.unitId));
  },

  '/district/listDistrictByPage': ({ data }) =>
    districts.find(({ cityId, districtName }) => cityId === homeCity && districtName.includes(textOf(data.district))),
  '/zone/listZoneByPage': ({ data }) =>
    zones.find(({ zoneName, districtName }) => (!data.district || districtName === data.district) && zoneName.includes(textOf(data.zone))),

  '/house/search-section.json': json(({ data }) =>
    ok({ searchRes: pageOf(sectionsLike(data.searchStr), data).records.map(({ sectionName }) => sectionName) }),
  ),
});
