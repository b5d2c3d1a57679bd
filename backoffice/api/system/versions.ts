/*
 * Tells an app whether a newer release exists and how to get it.
 */
import { endpoints, ok, open } from '../../frame/endpoints';
import { newestRelease } from '../../world/system/releases';

/**
 * Numeric collation compares runs of digits as numbers, so 1.10.0 is newer than 1.9.0, which plain
 * text order would reverse.
 */
const isNewer = (version: string, than: string) => version.localeCompare(than, 'en', { numeric: true }) > 0;

export default endpoints({
  '/applogin/check-version.json': open(({ data: { version } }) => {
    const release = newestRelease();
    if (!release) return ok({ data: { status: 0, version } });
    const { kind, url, note } = release;
    const upToDate = { status: 0, version: release.version };
    if (!isNewer(release.version, String(version))) return ok({ data: upToDate });
    // A release of kind resources gives status 1 with wgtUrl. Any other gives status 2 with one
    // url for both platforms.
    return ok({
      data: kind === 'resources' ? { ...upToDate, status: 1, wgtUrl: url } : { ...upToDate, status: 2, url, appleUrl: url, note },
    });
  }),
});
