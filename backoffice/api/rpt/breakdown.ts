/*
 * Breaks one report figure down, first by organisational unit and index, then to the single
 * records behind it. Both endpoints find the figure, take its deeds for the requested period and
 * assign them to the people in range. The first adds up values per unit, and the second groups
 * each person's deeds by the subject they concern, under key names that depend on the log type.
 */
import { endpoints, must, ok } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import type { Deed } from '../../world/rpt/deeds';
import { figures, indexesOf, indexOf, nameOf, sumOf } from '../../world/rpt/figures';
import { deedsIn, doneBy, peopleIn } from '../../world/rpt/query';
import { unitOf, unitsOf } from '../../world/rpt/units';

/** By log type, the reply's names for a person's records and for the logs of each record. */
const listNames: Record<string, [string, string]> = {
  house: ['houseDtos', 'logDtos'],
  cust: ['houseDtos', 'logDtos'],
  assign: ['assignDtos', 'assignLogDtos'],
};

const logOf = ({ content, createTime, imgs, recording }: Deed) => ({ content, createTime: createTime.slice(0, 16), imgs, recording });

/**
 * Deeds on the same subject share one card: deeds on A, B and A give two cards, A with two logs
 * and B with one. Attendance has no cards, so its logs form a flat list.
 */
function bySubject(deeds: Deed[], logType: string) {
  if (logType === 'attend') return { attendLodDtos: deeds.map(logOf) };
  const [list, logs] = listNames[logType] ?? ['items', 'logs'];
  // The map keeps one card per key, in the order in which the keys first appear.
  const cards = new Map(deeds.map(({ subject }) => [subject.key, subject.card]));
  return { [list]: [...cards].map(([key, card]) => ({ ...card, [logs]: deeds.filter(({ subject }) => subject.key === key).map(logOf) })) };
}

export default endpoints({
  '/rpt/get-rpt-data.json': ({ data, user }) => {
    const figure = must(
      figures.find(({ appName, rptName }) => appName === data.appName && rptName === data.categoryName),
      '指标不存在',
    );
    // The same people are used to limit the deeds and to form the units, so the unit values and
    // the total cover the same range.
    const people = peopleIn(user, data);
    const deeds = doneBy(people, deedsIn(user, figure, data));
    const indexes = indexesOf(figure);
    // Goes through the figure's indexes rather than the deeds, so an index without deeds still
    // gets its row and the rows keep their order in each unit.
    const byIndex = (some: Deed[]) =>
      indexes.map((rptName) => ({ rptName, rptValue: sumOf(some.filter((deed) => indexOf(figure, deed) === rptName)) }));
    const units = unitsOf(people, Number(data.deptType ?? 0)).map(({ id, name, people: members }) => {
      // Starts from deeds already limited to the period and the people, so each unit only has to
      // pick out its members' share.
      const own = doneBy(members, deeds);
      return {
        rptUnitId: id,
        rptUnitName: name,
        rptName: data.indexName ?? nameOf(figure),
        rptValue: sumOf(own),
        childrenList: byIndex(own),
      };
    });
    // For a single user the list holds that person's indexes. Otherwise it holds the units,
    // highest value first.
    return ok({
      data: {
        rptUnitList: data.userId ? byIndex(deeds) : units.sort((one, other) => other.rptValue - one.rptValue),
        totalRptValue: sumOf(deeds),
        indexList: indexes.map((indexName) => ({ indexName })),
      },
    });
  },

  '/rpt/get-rpt-data-detail.json': ({ data, user }) => {
    // The detail request names an index instead of a figure, so the first figure that has this
    // index is taken.
    const figure = must(
      figures.find((one) => indexesOf(one).includes(textOf(data.indexName))),
      '指标不存在',
    );
    const deeds = deedsIn(user, figure, data);
    // Level 0 means no filter by unit. A level without a department would have nothing to compare
    // with, so it is ignored.
    const level = data.deptId ? Number(data.deptType ?? 0) : 0;
    const rptDetailList = peopleIn(user, data)
      .filter((person) => !level || unitOf(person, level).id === Number(data.deptId))
      .flatMap((person) => {
        // People without deeds are dropped: the empty array vanishes in the `flatMap`.
        const own = doneBy([person], deeds);
        return own.length ? { user: { userName: person.userName, userAvatar: person.avatarUrl, ...bySubject(own, figure.logType) } } : [];
      });
    return ok({ type: figure.logType, rptDetailList });
  },
});
