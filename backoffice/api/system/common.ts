/*
 * Answers a hello call and tells the current time.
 */
import { endpoints, ok, open } from '../../frame/endpoints';
import { now } from '../../frame/dates';

export default endpoints({
  '/hello.json': open(() => ok()),

  '/common/current-time.json': () => ok({ data: now() }),
});
