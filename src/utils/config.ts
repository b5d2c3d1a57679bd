interface Config {
  env?: string;
  /** Where the API lies, without a trailing slash. */
  root?: string;
  publishRoot?: string;
}

/** A browser reaches the service through the server from which it loaded the app. A phone gets the hosts from its build. */
const own = (path: string) => location.origin + path;
const settings = import.meta.env;

const production = { root: settings.VITE_API_ROOT || own('/api'), publishRoot: settings.VITE_PUBLISH_ROOT || own('/publish') };
const beta = {
  root: settings.VITE_BETA_API_ROOT || production.root,
  publishRoot: settings.VITE_BETA_PUBLISH_ROOT || production.publishRoot,
};
const roots: Record<string, Pick<Config, 'root' | 'publishRoot'> | undefined> = { prod: production, beta, local: beta };

const config: Config = {};

export const initConfig = (env: string) => Object.assign(config, { env }, roots[env]);

export const getConfig = () => config;

/** Also used for the other two file hosts, unless they are set. */
const fileHost = settings.VITE_FILE_HOST;

/** Hosts that are the same in every environment. */
export const hosts = {
  /** Pictures and uploaded files by path. */
  file: fileHost || own('/files'),
  /** Animations and icons of the new-media area. */
  secondFile: settings.VITE_SECOND_FILE_HOST || fileHost || own('/files'),
  /** The same paths as the file host under a shorter name. */
  shortFile: settings.VITE_SHORT_FILE_HOST || fileHost || own('/f'),
  /** Takes the steps of a multipart upload; the same store keeps what is posted to the file host. */
  bucket: settings.VITE_BUCKET_HOST || own('/bucket'),
  /** The production API, and the backup host, which is used if the first does not answer. */
  mainApi: production.root,
  backupApi: settings.VITE_BACKUP_API_ROOT || own('/backup-api'),
};

/** Two hosts that serve the same short links into mini programs. */
export const miniLinkHosts = (settings.VITE_MINI_LINK_HOSTS ?? '').split(',');

/** Without a map provider, the plain tiles of the local back office. */
export const mapSettings = {
  tiles: settings.VITE_MAP_TILES || own('/files/map/{z}/{x}/{y}.svg'),
  attribution: settings.VITE_MAP_ATTRIBUTION ?? (settings.VITE_MAP_TILES ? '' : '示意地图'),
};

/** Where the desktop client is downloaded. */
export const desktopClientUrl = settings.VITE_DESKTOP_CLIENT_URL || '请咨询公司管理员';

export const bucketName = settings.VITE_BUCKET_NAME || 'tarnwick';

/** The address of a picture on the file host: `fileUrl('erp/fenpan.png')`. */
export const fileUrl = (path: string) => `${hosts.file}/${path.replace(/^\//, '')}`;
