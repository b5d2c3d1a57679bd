/// <reference types="vite/client" />

declare module 'virtual:icons.css';
declare module 'virtual:icons-start.css';

/** Settings of a build; each may be left out. */
interface ImportMetaEnv {
  /** "prod", "beta" or "local". */
  readonly VITE_ENV?: string;
  readonly VITE_API_ROOT?: string;
  readonly VITE_PUBLISH_ROOT?: string;
  readonly VITE_BETA_API_ROOT?: string;
  readonly VITE_BETA_PUBLISH_ROOT?: string;
  readonly VITE_BACKUP_API_ROOT?: string;
  readonly VITE_FILE_HOST?: string;
  readonly VITE_SECOND_FILE_HOST?: string;
  readonly VITE_SHORT_FILE_HOST?: string;
  /** Endpoint and name of the object store's bucket. */
  readonly VITE_BUCKET_HOST?: string;
  readonly VITE_BUCKET_NAME?: string;
  readonly VITE_PACKAGE_NAME?: string;
  /** Address of the log service, "{project}" standing for the log project: https://{project}.example.com. */
  readonly VITE_LOG_ENDPOINT?: string;
  readonly VITE_LOG_SESSION_ID?: string;
  /** Display name and file-host folder of a white-label edition. */
  readonly VITE_EDITION_NAME?: string;
  readonly VITE_EDITION_FOLDER?: string;
  /** Lists of user ids, joined by commas. */
  readonly VITE_REVIEW_USER_IDS?: string;
  /** Keeps the phone's bench in a production build. */
  readonly VITE_BENCH?: string;
}
