import { endpoints, must, ok } from '../../frame/endpoints';
import { refuseBlocked } from '../../world/house/changes';

/** Asked before an operation that may go to approval. */
export default endpoints({
  '/audit/check-add-audit.json': ({ data }) => {
    const ids = String(must(data.bizIds, '缺少审批对象')).split(',');
    for (const id of ids) refuseBlocked(String(data.bizType), id);
    return ok();
  },
});
