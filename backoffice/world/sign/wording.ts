// The words of the two templates. {key} is a field, and a line that begins with # a heading.

export const saleWording = `
合同编号：{contractNo}
卖方（甲方）：{inputIDcard_seller}
卖方共有人：{inputIDcard_coOwner}
买方（乙方）：{inputIDcard_buyer}
根据《中华人民共和国民法典》及有关法律、法规，甲、乙双方在平等、自愿的基础上，经居间方介绍，就房屋买卖事宜订立本合同。
#第一条 房屋基本情况
甲方出售的房屋坐落于{inputText_address}，建筑面积{inputText_area}平方米，不动产权证号为{inputText_propertyNo}。
该房屋的抵押情况为{inputRadio_mortgage}。随房屋一并转让的附属设施有{inputMultiple_extras}。
#第二条 成交价格与付款方式
该房屋的成交价格为{inputAmount_deal}。
乙方应于{inputDate_downPayment}前支付首付款{inputAmount_downPayment}；余款{inputAmount_loan}由乙方申请贷款支付，贷款不足部分由乙方在过户前补足。
{inputCheckBox_escrow}双方同意房款通过资金监管账户划转。
#第三条 税费与佣金
本次交易中由乙方承担的税费为{inputBill_buyer}，其余由甲方承担。
本合同签订之日，甲方向居间方支付佣金{inputAmount_sellCommission}，乙方向居间方支付佣金{inputAmount_buyCommission}。
#第四条 过户与交付
甲方应于{inputDate_handover}前将房屋腾空交付乙方，并结清交付前的各项费用。
{inputCheckBox_residence}甲方承诺在过户后三十日内迁出该房屋内的全部户口。
#第五条 违约责任
一方逾期履行的，每逾期一日按成交价格的万分之五向对方支付违约金；逾期超过三十日的，对方有权解除本合同。
#第六条 补充条款
{terms}
{pageSplit}
{title_signatures}
甲方签字：{inputAutograph_owner}
乙方签字：{inputAutograph_cust}
居间方盖章：{orgSeal}
居间方签约人：{inputIDcard_signatory}
签约日期：{inputDate_signed}`;

/**
 * htmlOf treats each line as a paragraph of its own, so a line break within a clause would split
 * it in two. A key must equal the id of a field in templates.ts: inputAmount_deposit exists
 * because lease lists deposit under inputAmount. Unlike the sale, the lease has no page split and
 * no signatory line, and its list of persons leaves the signatory out as well. contentIn compares
 * the whole result, so after any change here, content that still carries the former words is
 * refused.
 */
export const leaseWording = `
合同编号：{contractNo}
出租方（甲方）：{inputIDcard_landlord}
承租方（乙方）：{inputIDcard_tenant}
根据《中华人民共和国民法典》及有关规定，甲、乙双方经居间方介绍，就房屋租赁事宜协商一致，订立本合同。
#第一条 房屋与用途
甲方将坐落于{inputText_address}、建筑面积{inputText_area}平方米的房屋出租给乙方使用。未经甲方书面同意，乙方不得转租或改变用途。
随房屋交付的家具家电有：{furniture}。
#第二条 租赁期限
租期自{inputDate_start}起至{inputDate_end}止。乙方需要续租的，应在期满前三十日告知甲方。
#第三条 租金与押金
每月租金为{inputAmount_deal}，支付方式为{inputRadio_paymode}。
押金为{inputAmount_deposit}，租期届满且费用结清后，由甲方无息退还。
#第四条 其他费用
租期内由乙方承担的费用为{inputBill_tenant}。
甲方向居间方支付佣金{inputAmount_rentCommission}，乙方向居间方支付佣金{inputAmount_leaseCommission}。
#第五条 使用与维修
房屋及设施的自然损耗由甲方负责维修；因乙方使用不当造成损坏的，由乙方修复或赔偿。
{inputCheckBox_pets}甲方同意乙方在房屋内饲养宠物。
#第六条 补充条款
{terms}
{title_signatures}
甲方签字：{inputAutograph_owner}
乙方签字：{inputAutograph_cust}
居间方盖章：{orgSeal}
签约日期：{inputDate_signed}`;
