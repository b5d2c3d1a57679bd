/*
 * Gives three payment pictures their tiles, each with its own colour.
 */
import { files, green, tile } from '../shapes';

export const drawn = {
  [`${files}pay/pay_wxpay_icon`]: tile('brand-wechat', '#2AAE67'),
  [`${files}pay/pay_alipay_icon`]: tile('brand-alipay', '#1677FF'),
  [`${files}pay/payment_wx_share_img`]: tile('receipt', green),
};
