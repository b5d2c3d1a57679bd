/*
 * Keeps the progress of a sale: a named list of steps with a person in charge and others involved.
 * The page fetches a template or the stored progress, and sends the whole list back to be saved,
 * where `stepsIn` matches it with the known steps. Setting the list up and marking a step as
 * finished need different rights. The progress lives on the contract itself, and both kinds of
 * change are logged there.
 */
import { dayAfter } from '../../frame/dates';
import { endpoints, json, must, ok, type Call, type Texts } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { peopleOf, type Contract, type Step } from '../../world/contract/contracts';
import { contractFor, contractOf, contractRights } from '../../world/contract/access';
import { logContract } from '../../world/contract/logs';
import { stepsOf } from '../../world/contract/rows';
import { templates } from '../../world/contract/templates';
import { may } from '../../world/staff/rights';
import { colleagues, colleaguesNamed, nameOf, staff } from '../../world/staff/staff';

const person = (userId: number) => ({ userId, userName: nameOf(userId) });
/**
 * Month and day may have one digit, as in 2026-1-5.
 */
const isDay = (text: unknown) => /^\d{4}-\d\d?-\d\d?$/.test(String(text));

/** A contract has one progress. Its id is the contract's id. */
function progressOf(contract: Contract) {
  if (!contract.progress) return undefined;
  const { progressName, dutyUserId, relevantUserIds } = contract.progress;
  return {
    progressId: contract.contractId,
    progressName,
    dutyUser: person(dutyUserId),
    relevantUser: relevantUserIds.map(person),
    stepList: stepsOf(contract),
  };
}

/**
 * A new step has no `id`. With `transType` 2 the plan is a number of days, otherwise a date in
 * `endDate`.
 */
type SentStep = { id?: number; stepName?: string; transType?: number; endDate: string; days: number; remark?: string };

/** Steps that existed before keep their finish time. */
function stepsIn(list: SentStep[], known: Step[]): Step[] {
  must(Array.isArray(list) && list.length > 0, '请至少填写一个步骤');
  // New ids go on after the highest known one: with steps 1 and 3, the next is 4. The 0 makes the
  // first id 1 when there are none.
  let lastId = Math.max(0, ...known.map(({ id }) => id));
  return list.map(({ id, stepName, transType, endDate, days, remark }) => {
    must(transType === 2 ? days > 0 : isDay(endDate), '请填写计划完成时间');
    // An id that isn't known finds nothing, so the step counts as new. Known steps missing from
    // the sent list are dropped.
    const before = known.find((step) => step.id === id);
    return {
      id: before?.id ?? ++lastId,
      stepName: String(must(stepName, '请填写步骤名')),
      ...(transType === 2 ? { transType, days: Number(days) } : { transType: 1, endDate }),
      remark: String(remark ?? ''),
      finishTime: before?.finishTime,
    };
  });
}

export default endpoints({
  '/contract/get-contract-progress-detail-data.json': ({ data, user }) => {
    const contract = contractOf(user, data.contractId);
    return ok({ data: progressOf(contract), auth: { editContractProgress: contractRights(user, contract).editContractProgress } });
  },

  '/contract/list-contract-progress-template.json': ({ data }) =>
    ok({
      page: pageOf(
        templates.map(({ progressId, progressName }) => ({ progressId, progressName })),
        data,
      ),
    }),

  '/contract/get-contract-progress-for-edit.json': ({ data, user }) => {
    const contract = contractFor(user, data.contractId, 'addContractProgress');
    // Without a template the page edits what is stored, which is undefined if no progress was set
    // up yet.
    if (!data.templateId) return ok({ data: progressOf(contract) });
    const { progressName, steps } = must(
      templates.find(({ progressId }) => progressId === Number(data.templateId)),
      '交易模板不存在',
    );
    // Template days count from the signing date: for a contract of 2026-01-05, a step with 7 days
    // is planned for 2026-01-12.
    const stepList = steps.map(([stepName, days]) => ({ stepName, transType: 1, endDate: dayAfter(contract.contractDate, days) }));
    return ok({ data: { progressName, stepList } });
  },

  '/contract/get-contract-relevant-user.json': ({ data, user }) => ok({ list: peopleOf(contractOf(user, data.contractId)).map(person) }),

  '/user/list-users-suspect-contract-progress.json': ({ user }) =>
    ok({
      data: colleagues(user)
        .filter((other) => other.deptId === user.deptId && may(other, 'editContractProgress'))
        .map(({ userId }) => person(userId)),
    }),

  '/contract/save-contract-progress.json': json(({ data, user }: Call<{ stepList: SentStep[] }>) => {
    const contract = contractFor(user, data.contractId, 'addContractProgress');
    must(contract.type === 'sell', '只有二手房合同有交易进度');
    // An unknown user has no `corpId` and fails the comparison too.
    must(staff.get(data.dutyUserId)?.corpId === user.corpId, '请选择负责人');
    // The object is complete before it replaces the old progress, so an invalid step leaves that
    // untouched. When a template is used, no steps are passed as known: numbering starts again and
    // no finish time is taken over.
    contract.progress = {
      progressName: String(must(data.progressName, '请填写流程名')),
      dutyUserId: Number(data.dutyUserId),
      relevantUserIds: colleaguesNamed(user, data.relevantUserIds),
      steps: stepsIn(data.stepList, (!data.templateId && contract.progress?.steps) || []),
    };
    logContract(user, contract, '其他', `设置交易流程：${data.progressName}`);
    return ok();
  }),

  '/contract/save-contract-progress-step.json': ({ data, user }: Call<Texts<'finishTime'>>) => {
    const contract = contractFor(user, data.contractId, 'editContractProgress');
    const step = must(
      contract.progress?.steps.find(({ id }) => id === Number(data.stepId)),
      '步骤不存在',
    );
    must(isDay(data.finishTime), '请选择完成时间');
    // Adding zero days keeps the day but writes it the way `dayAfter` does. Marking a finished
    // step again overwrites its date.
    step.finishTime = dayAfter(data.finishTime, 0);
    logContract(user, contract, '其他', `${step.stepName}于${step.finishTime}完成`);
    return ok();
  },
});
