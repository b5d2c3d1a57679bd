import { pick } from '@/app/page';

/** A customer who looks for a listing of this kind ("sell", "rent" or "new"), or any customer; nothing when the user left. */
export const pickCust = (bizType?: string) => pick('/pages/takeLook/searchCust/index', { bizType }, 'save');

/** Only the broker who looks after a customer may report them to a new-house project. */
export const pickCustToReport = () => pick('/pages/takeLook/searchCust/index', { bizType: 'new', own: true }, 'save');
