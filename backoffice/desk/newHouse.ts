/*
 * Moves a customer's report on a new housing project one stage ahead. The table `next` drives both
 * halves of the play: its keys decide which reports are offered, and its values which stage
 * `moveReport` is asked for.
 */
import { must } from '../frame/endpoints';
import { plays } from '../frame/plays';
import { newHouses } from '../world/newHouse/newHouses';
import { moveReport } from '../world/newHouse/reporting';
import { reports, type Report } from '../world/newHouse/reports';
import { stageName, stages, type Stage } from '../world/newHouse/stages';

/** The next stage, which the sales office of the project reports. */
const next: Partial<Record<Stage, Stage>> = {
  [stages.报备成功]: stages.到访审核中,
  [stages.已到访]: stages.已认筹,
  [stages.已认筹]: stages.已认购,
  [stages.已认购]: stages.已成交,
};

const inWords = ({ custName, houseId, status }: Report) => `${custName} ${newHouses.get(houseId)?.section} ${stageName(status)}`;

export default plays({
  reportAdvances: {
    title: '报备的客户到访、认筹、认购或成交',
    fields: {
      reportId: {
        label: '报备',
        options: () =>
          reports
            .find(({ status }) => status in next)
            .reverse()
            .map((report) => [report.reportId, inWords(report)]),
      },
    },
    run({ reportId }) {
      const report = must(reports.get(reportId), '报备不存在');
      // The stage is looked up again, since the report may have moved after the list was shown.
      // From 已认筹 it goes to 已认购, while a stage without an entry stops the play before any change.
      moveReport(report, must(next[report.status], '该报备现在不能更新进度'));
      return stageName(report.status);
    },
  },
});
