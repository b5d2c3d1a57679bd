import { findRoute, type RoutePath } from './pages';
import type { Query } from './stack';

interface DetailPage {
  route: RoutePath;
  /** The key of the query that names the record. */
  id: string;
  /** Further keys of a sub-page's query that the detail page takes. */
  passes?: string[];
  /** Routes of its sub-pages, or the folders that hold them. */
  subPages: string[];
}

/**
 * Sub-pages change a record, and its detail page must know of the change. So the address of a sub-page opens the detail page
 * first, and the sub-page after that has answered "loaded". Each area adds its own entries.
 */
const detailPages: DetailPage[] = [
  { route: '/pages/houseDetails/index', id: 'houseId', passes: ['bizType'], subPages: ['/pages/houseDetails/'] },
  { route: '/pages/contractDetails/index', id: 'contractId', subPages: ['/pages/contractDetails/'] },
  { route: '/pages/custDetails/index', id: 'custId', subPages: ['/pages/custDetails/'] },
];

/** The detail page that must stand beneath this page, if any, with its query. */
export function detailBeneath(path: string, query: Query) {
  const detail = detailPages.find(
    ({ route, id, subPages }) => query[id] && path !== route && subPages.some((start) => path.startsWith(start)),
  );
  if (!detail || !findRoute(path)) return undefined;
  const { route, id, passes = [] } = detail;
  return { route, query: Object.fromEntries([id, ...passes].map((key) => [key, query[key]])) };
}
