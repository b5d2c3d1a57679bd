/*
 * Changes the price and the floor price of a listing. A new price is validated, compared with the
 * former one and put into words before changeHouse receives it; apply then updates the listing and
 * writes the log. Percentage and wording are therefore worked out from the price as it stood at
 * the request. The floor price is updated directly.
 */
import { now } from '../../frame/dates';
import { endpoints, json, must, ok, type Call } from '../../frame/endpoints';
import { changeHouse, houseOf } from '../../world/house/changes';
import { configOf } from '../../world/corp/configs';
import { fieldMapOf } from '../../world/house/fields';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houseRow } from '../../world/house/rows';
import { houses, type House } from '../../world/house/houses';
import { recordingOf } from '../../world/call/recordings';

type Price = Pick<House, 'price' | 'priceUnit'>;

/** The rent for one month, so that prices in different units can be compared. */
const monthly: Record<string, ((price: number, area: number) => number) | undefined> = {
  '元/平/月': (price, area) => price * area,
  '元/平/天': (price, area) => price * area * 30,
  '万元/年': (price) => (price * 10_000) / 12,
  '元/年': (price) => price / 12,
};
/**
 * At 100 m², 2 元/平/天 gives 2 * 100 * 30 = 6000 a month, the same as 7.2 万元/年. A unit missing from
 * the table, as for a price already monthly, is compared as it is.
 */
const comparable = ({ price, priceUnit }: Price, area: number) => monthly[priceUnit]?.(price, area) ?? price;

const rounded = (value: number) => Math.round(value * 100) / 100;

/** Positive when the price rises. */
function percentOf(house: House, next: Price) {
  const former = comparable(house, house.area);
  // A former price of 0 yields 0 and avoids a division by zero. From 500 to 475 the result is -25
  // / 500 * 100 = -5.
  return former ? rounded(((comparable(next, house.area) - former) / former) * 100) : 0;
}

function describe(house: House, next: Price, percent: number, reason: string) {
  // A change of 0 percent, possible when only the unit differs, is worded as a rise.
  const word = percent < 0 ? '降' : '涨';
  // The difference in money is told only within one unit, as subtracting a daily rate from a
  // yearly sum means nothing.
  const change = house.priceUnit === next.priceUnit ? `${word}价${rounded(Math.abs(next.price - house.price))}${next.priceUnit}，` : '';
  const told = `${change}${word}幅${Math.abs(percent)}%，由${house.price}${house.priceUnit}调整为${next.price}${next.priceUnit}`;
  return reason ? `${told}，理由：${reason}` : told;
}

/** The fields that change with the price of a sale: the price per m², and the price cut that lists show. */
const saleFields = ({ price: former, priceCuts = 0, area }: House, price: number) => ({
  unitPrice: Math.round((price * 10_000) / area),
  priceCuts: Math.max(0, rounded(priceCuts + former - price)),
});

export default endpoints({
  '/house/change-price.json': json(({ data, user }: Call<{ price: string; images?: string[] }>) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).editHousePrice, '你没有修改该房源价格的权限');
    must(!['待审批', '待审核', '暂存'].includes(house.status), '该房源正在审核，暂不能调价');
    // Allows up to nine digits and two decimals, without sign or exponent. Zero fits the pattern,
    // but its number is falsy and so refused.
    const price = must(/^\d{1,9}(\.\d{1,2})?$/.test(data.price) && Number(data.price), '请输入正确的价格');
    // The units on offer depend on the business and house type. Where there is no list, only the
    // present unit is accepted.
    const units = fieldMapOf(house.bizType, [house.houseType]).price!.optionList ?? [house.priceUnit];
    const next: Price = {
      price,
      priceUnit: must(
        units.find((unit) => unit === data.priceUnit),
        '请选择价格单位',
      ),
    };
    // The same figure in another unit does count as a change.
    must(price !== house.price || next.priceUnit !== house.priceUnit, '价格没有变化');

    const images: string[] = (data.images ?? []).slice(0, 9);
    const recording = recordingOf(user, house.houseId, data);
    const percent = percentOf(house, next);
    const content = describe(house, next, percent, String(data.reason ?? '').trim());
    changeHouse(user, house, 'ChangePrice', {
      auditData: { house: houseRow(house), changePrice: { content, images }, recording },
      apply() {
        const isSale = house.bizType === 'sell';
        // With a threshold of 5, a sale going from 500 to 475 has percent -5, and 5 >= 5 makes the
        // user its negotiator. Rents never do this.
        const negotiates = isSale && -percent >= Number(configOf(user.corpId, '议价人降价幅度'));
        // saleFields reads the former price before the update replaces it. At 100 m² with 10
        // already cut, going from 500 to 480 gives a unit price of 48000 and cuts of 10 + 500 -
        // 480 = 30; a rise to 520 would bring them to 0.
        houses.update(house.houseId, {
          ...next,
          priceTime: now(),
          ...(isSale && saleFields(house, price)),
          ...(negotiates && { negotiateUserId: user.userId }),
        });
        logHouse(user, house.houseId, percent < 0 ? '房源降价' : '房源涨价', JSON.stringify({ content, images }), { recording });
        if (negotiates) logHouse(user, house.houseId, '变更议价人', `议价人变更为${user.userName}`);
      },
    });
    return ok();
  }),

  '/house/add-visit-min-price-log.json': ({ data, user }) => {
    logHouse(user, houseOf(user, data.houseId).houseId, '查看底价', '查看了底价');
  },

  '/house/update-min-price.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).editHouseMinPrice, '你没有修改底价的权限');
    const minPrice = Number(data.minPrice);
    // Zero is allowed. Text that is not a number becomes NaN, and NaN >= 0 is false, so it is
    // refused.
    must(minPrice >= 0, '底价格式不正确');
    houses.update(house.houseId, { minPrice });
    // The log tells that the floor price changed but not its value.
    logHouse(user, house.houseId, '修改底价', '修改了底价');
    return ok();
  },
});
