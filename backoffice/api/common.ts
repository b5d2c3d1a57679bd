import { endpoints, ok, open } from '../frame/endpoints';
import { now } from '../frame/dates';

export default endpoints({
  '/hello.json': open(() => ok()),

  // The installed version is the newest one.
  '/applogin/check-version.json': open(({ data }) => ok({ data: { status: 0, version: data.version } })),

  '/common/current-time.json': () => ok({ data: now() }),
});
