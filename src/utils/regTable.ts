/** What the forms of the app accept as phone numbers, names, passwords and numbers. */
export const regTable = {
  /** A mobile number. */
  telReg: /^1[3456789]\d{9}$/,
  /** A landline with its area code, or a mobile number with a known prefix. */
  telNlineReg: /(0\d{2,3}-\d{7,8})|((13[0-9]|14[01456879]|15[0-35-9]|16[2567]|17[0-8]|18[0-9]|19[0-35-9])\d{8}$)/,
  /** Phones of a company that sets no limit. */
  allTelReg: /^[\d|-]{1,200}$/,
  /** Up to nine digits and two decimals. */
  areaReg: /^\d{1,9}(\.\d{1,2})?$/,
  /** One or two digits. */
  numReg: /^\d{1,2}?$/,
  /** Up to ten letters or digits. */
  verifyReg: /^[0-9a-zA-Z]{0,10}$/,
  chineseReg: /[\u4e00-\u9fd5]/g,
  /** Stands between the phones of one person. */
  splitReg: /\|/g,
  netAddressReg: /^((ht|f)tps?):\/\/[\w\-]+(\.[\w\-]+)+([\w\-.,@?^=%&:\/~+#]*[\w\-@?^=%&\/~+#])?$/,
  emoji: /\uD83C[\uDF00-\uDFFF]|\uD83D[\uDC00-\uDE4F]/g,
  passwordReg: /^[0-9A-Za-z]{6,20}$/,
  /** A number above zero. */
  numberReg: /^(([0-9]+\.[0-9]*[1-9][0-9]*)|([0-9]*[1-9][0-9]*\.[0-9]+)|([0-9]*[1-9][0-9]*))$/,
  /** A whole number without leading zeros. */
  numberReg2: /^(0|[1-9][0-9]*)$/,
  nameReg: /^[\u4e00-\u9fd5_a-zA-Z]{2,16}$/,
  wechatReg: /^[a-zA-Z0-9][a-zA-Z0-9-_]{5,19}$/,
};
