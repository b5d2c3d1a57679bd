/*
 * Gathers what a phone build can be told into one plain object, and judges it separately.
 * phoneSettings fills in defaults but passes wrong values on, so a caller must ask faultsOf before
 * it builds; an empty list means that the build may go on. The small helpers between them answer
 * questions that need several settings or a look at the disk.
 */
import { existsSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { loadEnv } from 'vite';

export type PhoneSystem = 'android' | 'ios';

/**
 * Empty parts fall out, so "icon7,,icon8" gives two names and a missing setting gives none. Spaces
 * are kept.
 */
const listed = (text = '') => text.split(',').filter(Boolean);

/** What a phone build is made from: package.json, the environment, `.env` and `.env.phone`. */
export function phoneSettings(root: string) {
  // Values in .env.phone win over those in .env, and variables of the process win over both.
  const env: Record<string, string | undefined> = loadEnv('phone', root, ['VITE_', 'PHONE_']);
  const { version, dependencies } = JSON.parse(readFileSync(resolve(root, 'package.json'), 'utf8')) as {
    version: string;
    dependencies: Record<string, string>;
  };
  // Version 2.3.4 becomes the code 20304. Codes rise with versions only while minor and patch stay
  // below 100: 1.0.100 and 1.1.0 would both give 10100.
  const [major = 0, minor = 0, patch = 0] = version.split('.').map(Number);
  const stage = env.VITE_ENV || 'prod';
  // Any stage but "prod" prefers the beta root and falls back to the normal one. An empty setting
  // counts as not set.
  const apiRoot = (stage !== 'prod' && env.VITE_BETA_API_ROOT) || env.VITE_API_ROOT || '';
  const path = (setting?: string) => (setting ? resolve(root, setting) : undefined);
  return {
    root,
    stage,
    apiRoot,
    backupApiRoot: env.VITE_BACKUP_API_ROOT || apiRoot,
    /** Both systems block plain HTTP unless the app asks for it. An app that uses the local back office needs it. */
    plainHttp: apiRoot.startsWith('http:'),
    /** Without them the app starts, but has no pictures, uploads, updates or maps. */
    missingHosts: ['VITE_PUBLISH_ROOT', 'VITE_FILE_HOST', 'VITE_BUCKET_HOST', 'VITE_MAP_TILES'].filter((name) => !env[name]),
    packageName: env.VITE_PACKAGE_NAME || 'cn.tarnwick.direderiv',
    name: env.VITE_EDITION_NAME || 'Kestrum',
    version,
    versionCode: major * 10_000 + minor * 100 + patch,
    packages: Object.keys(dependencies),
    updateKey: env.VITE_UPDATE_PUBLIC_KEY || undefined,
    companyIcons: listed(env.VITE_APP_ICONS).filter((name) => name !== 'iconcommon'),
    iconFolder: path(env.PHONE_ICON_FOLDER),
    googleServices: path(env.PHONE_GOOGLE_SERVICES),
    wechatAppId: env.PHONE_WECHAT_APP_ID || undefined,
    universalLink: env.PHONE_WECHAT_UNIVERSAL_LINK || undefined,
  };
}

export type PhoneSettings = ReturnType<typeof phoneSettings>;

/** On an iPhone WeChat's kit cannot start without the universal link. */
export const hasWechat = ({ wechatAppId, universalLink }: PhoneSettings, system: PhoneSystem) =>
  Boolean(wechatAppId && (system === 'android' || universalLink));

/**
 * The SVG wins when both kinds exist. Without a folder or a matching file the result is undefined.
 */
export const iconFile = ({ iconFolder }: PhoneSettings, name: string) =>
  iconFolder && ['svg', 'png'].map((kind) => resolve(iconFolder, `${name}.${kind}`)).find(existsSync);

/**
 * Searches for the name in its quotes, so a longer package name that merely starts the same does
 * not count.
 */
const namesPackage = (file: string, packageName: string) => existsSync(file) && readFileSync(file, 'utf8').includes(`"${packageName}"`);

/** One line for each setting with which the app cannot work. */
export function faultsOf(settings: PhoneSettings, system: PhoneSystem) {
  // Each check yields a message or something falsy, which the filter at the end removes.
  const { stage, apiRoot, packageName, googleServices, universalLink, companyIcons } = settings;
  return [
    !['prod', 'beta', 'local'].includes(stage) && `VITE_ENV is "prod", "beta" or "local", not "${stage}".`,
    !/^https?:\/\/./.test(apiRoot) && 'A phone must know where the service lies: set VITE_API_ROOT=https://… in .env.phone.',
    !/^[a-z][a-z\d]*(\.[a-z][a-z\d]*)+$/i.test(packageName) && 'VITE_PACKAGE_NAME is letters and digits joined by dots: com.example.homes.',
    universalLink && !/^https:\/\/.+\/$/.test(universalLink) && 'PHONE_WECHAT_UNIVERSAL_LINK starts with https:// and ends with a slash.',
    system === 'android' &&
      googleServices &&
      !namesPackage(googleServices, packageName) &&
      `PHONE_GOOGLE_SERVICES: ${googleServices} is missing, or is not made for ${packageName}.`,
    ...companyIcons.map(
      (name) =>
        !(/^icon\d+$/.test(name) && iconFile(settings, name)) &&
        `VITE_APP_ICONS: "${name}" must be "icon" and a company's icon id, with ${name}.png or ${name}.svg in PHONE_ICON_FOLDER.`,
    ),
  ].filter(Boolean);
}
