/*
 * Sorts the app's routes by whether a Vue file exists for them, looked up relative to the working
 * directory.
 */
import { existsSync } from 'node:fs';
import { pageFolders } from '../../../src/app/pageFolders';

const routes = Object.entries(pageFolders).flatMap(([area, pages]) => pages.split(' ').map((page) => `${area}/${page}`));

export const built = routes.filter((route) => existsSync(`src/pages/${route}.vue`));

/** These open the plain "not built" page. */
export const unbuilt = routes.filter((route) => !built.includes(route));
