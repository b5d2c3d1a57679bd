/*
 * Finds valid customers open to the user by type, name and phone number, for pickers on other
 * screens.
 */
import { endpoints, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { custsOpenTo, type Cust } from '../../world/cust/custs';

/**
 * An empty text is part of every number, so leaving out tel does not narrow by number.
 */
const calledOn = ({ contacts }: Cust, tel: string) => contacts.some((contact) => contact.tel.includes(tel));

/** Customers as other screens pick them. */
export default endpoints({
  '/cust/getCustList': ({ data, user }: Call<{ custName?: string; tel?: string }>) => {
    const { bizType, custName = '', tel = '' } = data;
    const found = custsOpenTo(user).filter(
      (cust) => cust.status === '有效' && (!bizType || cust.bizType === bizType) && cust.custName.includes(custName) && calledOn(cust, tel),
    );
    // Only id, name and type go out; the numbers searched are not returned.
    return ok(
      pageOf(
        found.map(({ custId, custName, bizType }) => ({ custId, custName, bizType })),
        { size: 50 },
      ),
    );
  },
});
