/*
 * Keeps as text the addresses that four kinds of visitor open, and turns the text of one visitor
 * into rows of route, address and steps. `rowsOf` calls `table`, which first gets its records from
 * `demoRecords` and writes them into the four texts; then one text is cut into lines and parsed.
 * The rows fit the phone of watch.ts: `open` takes the address, `take` a step and `arriveAt` the
 * route. The layout of the text is therefore syntax: a line break parts two rows, ` < ` parts a
 * page from the way to it, and a space parts two steps.
 */
import { demoRecords } from './records';

/**
 * Every page, by the role that opens it: each line is an address. Some pages need a record from the page before them. Their
 * line tells the way, `page < address step step`, with the steps of `take`.
 */
function table(url: string) {
  // The names on this line, apart from `others`, go into addresses as ids of listings, estates and
  // projects. Several stand for a listing in a certain state, because the page is about that
  // state: `sealed` opens `cancelSeal`, `invalid` leads to `turnValid` and `invalidReason`,
  // `joint` to the pages of `manageJoint`, and `entrusted` to `trustDetail`. Putting `sale` in
  // their place would open the page on a different kind of record. What is not named here stays in
  // `others`, which the next two lines take apart.
  const { sale, rent, estate, pictured, filmed, entrusted, sealed, invalid, joint, project, ...others } = demoRecords();
  // Two of these are not plain ids. `approvals` is a map whose values are whole query strings, so
  // its lines put them directly after the `?`, and `approvals.get('91')` picks one of them for the
  // page of batch details. `session` is a function that takes a kind of message, such as `system`
  // or `house`, and gives the id for the address. `visitor` is the customer whose
  // `custDetails/visitor` page is opened; it has nothing to do with the type `Visitor` below,
  // which names a role.
  const { buyer, tenant, visitor, lead, look, appointment, report, video, approvals, session } = others;
  // The contracts differ by the pages they must fill: `paidContract` is for the details of
  // receipts, `newContract` goes with the type `new`, and `signed` and `draft` are passed as
  // `signId`, not as `contractId`. `payment` is a piece of a query that brings its own parameter
  // name, so the lines write `&${payment}` with no name before it. Turning it into a bare id would
  // break both payment lines of the manager.
  const { saleContract, rentContract, newContract, paidContract, payment, signed, draft } = others;
  // A step cannot hold a space, since the parser would cut it in two. That is why selectors are
  // chained with `>>` and nothing around it, as in `section:has-text("业绩分配")>>text=查看更多`, which is
  // a single step. A blank line between two rows would become a row with an empty route, while
  // those at both ends are trimmed away. A page may stand in several lines with other queries, and
  // under several roles: `houseEdit/index` has three lines for the broker, one for the manager and
  // one for the admin.
  return {
    broker: `
      addressList/index
      addressList/addressDept/index
      addressList/addressDetail/index?userId=2
      addressList/addressSearch/index
      audioPlay/index
      awemeHotList/awemeHotList
      awemeHotList/bloggerDetail/bloggerDetail?id=5
      awemeHotList/extractVideoText/extractVideoText?videoId=${video}
      awemeHotList/videoPlay/videoPlay
      businessCard/index
      calculator/index
      calculator/result/result < calculator/index 贷款总额=100 贷款利率=3.1 开始计算
      clueSync/index
      contract/index
      contract/searchSelect/index?contractType=sell&str=12
      contractDetails/index?contractId=${rentContract}&contractType=rent
      contractEdit/index?bizType=rent
      contractEdit/custSearchSelect/index?bizType=sell&str=先生
      contractEdit/houseSearchSelect/searchHouse?bizType=sell
      contractEdit/houseSearchSelect/searchSection?bizType=sell&section=${estate}
      custBatch/index?contentId=1
      custDetails/index?custId=${tenant}
      custDetails/editInfo/editCustomInfo < custDetails/editInfo/editInfo?custId=${buyer}&bizType=buy 自定义字段
      custDetails/editInfo/editInfo?custId=${buyer}&bizType=buy
      custDetails/follow/follow?custId=${tenant}&bizType=findRent
      custDetails/manageLog/editFollowTask/index?custId=${buyer}
      custDetails/news/news?custId=${tenant}&bizType=findRent
      custDetails/newsfilter/newsfilter
      custDetails/partnerEdit/index?custId=${buyer}
      custDetails/searchAgent/searchAgent?userType=partnerUser
      custDetails/searchAgentMulti/index
      custDetails/tip/tip?custId=${buyer}&bizId=${buyer}
      custDetails/turnInvalid/turnInvalid?custId=${buyer}
      custDetails/visitor/visitor?custId=${visitor}
      custEdit/index?bizType=buy
      custEdit/index?custId=${tenant}&bizType=findRent
      custEdit/pageMSelect/index
      custEdit/remark/index
      custEdit/sectionSelect/index
      custEdit/zoneSelect/index
      custList/index
      custList/index?bizType=gain
      custList/agentSelect/index
      custList/searchSelect/index?str=137
      custList/sectionSelect/index
      custList/xiansuoSearch/xiansuoSearch
      custList/zoneSelect/index
      dialog/index
      document/documentDetail/index?docId=2
      document/documentList/index
      facePrint/facePrint
      followLog/custFollowLog/custFollowLog?bizType=buy
      followLog/houseFollowLog/houseFollowLog?bizType=sell
      followLog/searchSelect/searchSelect
      gainInformation/houseBatch/index
      gainList/index
      gainList/portalIndexShare/index
      gainList/portalUserDetail/custList/index
      gainList/portalUserDetail/DyCommentList/DyCommentList?type=live&portalShareUserId=${lead}
      help/index
      houseBatch/index?contentId=1
      houseBatchShare/batchDetail/index?id=1
      houseBatchShare/batchList/index
      houseBatchShare/batchPrev/index < houseBatchShare/batchShare/index?id=1 海报分享
      houseBatchShare/batchShare/index?id=1
      houseColect/houseColectDetail/index?id=1
      houseColect/houseColectList/index
      houseColect/houseColectList/searchSelect/index?cityId=330100
      houseColect/houseColectNoAuth/index
      houseDetails/index?houseId=${sale}&bizType=sell
      houseDetails/accessStatistics/accessStatistics?houseId=${sale}
      houseDetails/addNotice/index < houseDetails/index?houseId=${sale} 更多 写提醒
      houseDetails/correction/imgCorrection?houseId=${pictured}
      houseDetails/correction/videoCorrection?houseId=${filmed}
      houseDetails/editCheckNo/index?houseId=${sale}&hasFczc=1&uploadHouseTrust=1&viewHouseTrustFile=1&editDelHouseTrust=1
      houseDetails/editOwner/index < houseDetails/index?houseId=${sale} 更多 编辑业主信息
      houseDetails/editPapers/index?houseId=${sale}
      houseDetails/editPortalDesc/index?houseId=${sale}
      houseDetails/editVideo/index?houseId=${rent}&bizType=rent
      houseDetails/externalShare/index?houseId=${filmed}&type=快手
      houseDetails/houseTopList/index?houseId=${sale}
      houseDetails/manageKey/deptSection/index
      houseDetails/manageKey/lookType/index?houseId=${sale}&bizType=sell
      houseDetails/manageKey/repeatHouse/index
      houseDetails/manageKey/uploadKey/index?houseId=${sale}&bizTypeStr=Sell
      houseDetails/manageKey/uploadType/index?houseId=${sale}
      houseDetails/manageLog/dynamicFilter/index?type=全部
      houseDetails/manageLog/dynamicList/index?houseId=${sale}&logType=全部
      houseDetails/manageLog/editFollow/index?houseId=${sale}&bizType=sell&minWord=3
      houseDetails/manageLog/editFollowTask/index?houseId=${sale}&minWord=3
      houseDetails/manageLook/aloneLook/index?houseId=${sale}
      houseDetails/manageLook/takeLook/index?houseId=${sale}
      houseDetails/managePic/editImage/index?houseId=${sale}&bizType=sell
      houseDetails/managePic/selectDictionaryImage/index < houseDetails/managePic/editImage/index?houseId=${sale}&bizType=sell text=上传图片>>nth=1 楼盘字典选择
      houseDetails/managePrice/editPrice/index < houseDetails/index?houseId=${sale} 调价
      houseDetails/manageTrust/trustDetail/index?houseId=${entrusted}&bizType=sell
      houseDetails/manageTrust/trustEdit/index?houseId=${sale}&bizTypeStr=Sell
      houseDetails/recentlyLook/index?houseId=${rent}
      houseDetails/searchAgent/index
      houseDetails/searchAgentMulti/index?max=3
      houseDetails/selectAudio/index
      houseDetails/turnInvalid/index?houseId=${sale}&bizType=sell
      houseDetails/userDetail/index?userId=2
      houseEdit/index?bizType=sell&houseType=住宅
      houseEdit/index?bizType=rent&houseType=商铺
      houseEdit/index?bizType=sell&houseType=车位
      houseEdit/bucSelect/index
      houseEdit/districtSelect/index
      houseEdit/houseInfoList/index
      houseEdit/repeatHouse/index
      houseEdit/sectionSearchTip/index
      houseEdit/sectionSelect/index
      houseEdit/simpleAddHouse/index?bizType=sell&houseType=住宅
      houseEdit/zoneSelect/index
      houseList/index
      houseList/forwardingHouseList?type=2
      houseList/rangeSelect/custRangeAuth
      houseList/rangeSelect/houseRangeAuth
      houseList/rangeSelect/index
      houseList/rangeSelect/searchAgent
      houseList/searchSelect/index
      houseMap/index
      houseMap/tagIntersectionFaq
      housePoster/posterAlter/index?num=2
      housePoster/posterDetail/index?transafer=1&bizType=sell&index=0&num=3&houseId=${pictured}
      housePoster/posterDetail/index?transafer=1&bizType=sell&index=9&num=9&houseId=${pictured}&tempType=sold
      housePoster/posterList/index?transafer=1
      housePoster/posterList/index?houseId=${pictured}&bizType=sell
      housePoster/posterList/index?houseId=${project}&bizType=new
      houseTimeline/customTemp/index?bizType=sell
      houseTimeline/timelineDetail/index?houseId=${pictured}&bizType=sell
      houseTimeline/timelineTemp/index?houseId=${pictured}&bizType=sell
      houseTimeline/timelineText/index?houseId=${pictured}&bizType=sell&ds=1
      houseWash/washDisk/index?sectionDiskId=1
      houseWash/washList/index
      houseWash/washSearch/index
      interview/interview?type=1&bizId=${sale}
      lockProcess/index
      login/logoutInfo/index
      login/policy/index?type=privacy
      loginPoster/index
      menuEdit/index
      message/index
      message/messageConfig/index
      message/messageDefault/index?type=system&id=${session('system')}
      message/messageDefault/index?type=notice&id=${session('notice')}
      message/messageDefault/index?type=goodNews&id=${session('goodNews')}
      message/messageDefault/index?type=salary&id=${session('salary')}
      message/messageDefault/index?type=visit&id=${session('visit')}
      message/messageDefault/index?type=publish&id=${session('publish')}
      message/messageDefault/index?type=report&id=${session('report')}
      message/messageDefault/index?type=attend&id=${session('attend')}
      message/messageDefault/index?type=sign&id=${session('sign')}
      message/messageDetail/index?type=house&id=${session('house')}
      message/messageDetail/index?type=cust&id=${session('cust')}
      message/messageDetail/index?type=contract&id=${session('contract')}
      message/messageTalk/index?sessionId=${session('talk')}
      mytip/index
      networkBalance/index
      newHouseDetails/index?houseId=${project}
      newHouseReport/reportAdd?custId=${buyer}
      newHouseReport/reportAdd?houseId=${project}
      newHouseReport/reportDetail?reportId=${report}&type=1
      newHouseReport/reportList
      newMediaTools/copywritingOptimization
      newMediaTools/HeadImgBg
      newMediaTools/livingMaterials
      newMediaTools/videoBg
      newMediaTools/wordDetection
      noNetwork/index
      notice/noticeDetail/index?noticeId=2
      notice/noticeUser/index < notice/noticeDetail/index?noticeId=2 接收人：
      privateMsg/privateMsg?type=portal&id=${lead}
      rankHouse/rankList/index
      rankHouse/rankPoster/index?subType=2
      rankHouse/rankShare/index?type=1&tempIndex=2&subType=2
      rankList/index
      riskManage/index?tel=13700000001
      rptList/index
      rptPoints/index
      sectionList/huxingDetail/huxingDetail < sectionList/sectionDetail/sectionDetail?sectionId=1 section:has-text("小区户型")>>text=不限 五室及以上 5室及以上 不限 .plan
      sectionList/info/block?sectionId=1
      sectionList/info/cell?sectionId=1&blockId=1&unitId=1
      sectionList/info/cellDetail?sectionId=1&id=1
      sectionList/searchSection/searchSection
      sectionList/sectionDetail/sectionDetail?sectionId=1
      sectionList/sectionList
      setting/index
      sign/index
      sign/contractDetail/contractDetail?signId=${signed}
      sign/preview/preview?signId=${draft}
      sign/relationPage/relationPage?bizType=sell&signTemplateId=1&relateHouse=1&relateCust=1
      sign/searchSelect/searchSelect
      sign/sendContract/sendContract?signId=${draft}
      sign/signDetail/signDetail?signId=${draft}
      sos/index
      systemNews/index?linkUrl=${url}/files/marketNews.html
      takeLook/editLook/index?custId=${buyer}&bizType=sell
      takeLook/lookDate/lookDate?appointmentId=${appointment}
      takeLook/lookDetail/lookConfirm/lookConfirm?lookId=${look}
      takeLook/lookDetail/lookDetail?lookId=${look}
      takeLook/lookDetail/lookTime/lookTime?appointmentId=${appointment}
      takeLook/lookList/lookList
      takeLook/lookRemind/index?custId=${buyer}&bizType=sell
      takeLook/searchCust/index?type=daikan
      takeLook/searchHouse/index?bizType=sell
      takeLook/searchSection/index?section=${estate}&bizType=sell
      taskList/index
      updatePwd/index
      upgradePopup/upgrade-popup?local_storage_key=release
      webview/sectionVr < sectionList/sectionDetail/sectionDetail?sectionId=1 .iconquanjing
      webview/videoview
      webview/webview
      webview/wv
      webview/xhsview
      workbench/index
      workbench/workbenchAd/index?url=${url}/files/marketNews.html
      debugConsole/index`,
    manager: `
      auditList/index
      auditList/search
      contract/agentSelect/index
      contractDetails/index?contractId=${saleContract}&contractType=sell
      contractDetails/assignDetail/index < contractDetails/index?contractId=${saleContract} section:has-text("业绩分配")>>text=查看更多
      contractDetails/assignManage/index?contractId=${rentContract}
      contractDetails/assignMenu/index?contractId=${saleContract}
      contractDetails/enclosure/index?type=contract&contractId=${saleContract}
      contractDetails/manageLog/dynamicFilter/index?type=全部
      contractDetails/manageLog/dynamicList/index?contractId=${saleContract}&logType=全部
      contractDetails/manageLog/editFollow/index?contractId=${saleContract}&contractType=sell&minWord=3
      contractDetails/progressStep/index?contractId=${saleContract}
      contractDetails/receiptsDetail/index?contractId=${paidContract}&bizType=sell
      contractDetails/receiptsManage/index?contractId=${saleContract}&bizType=sell
      contractDetails/receivableDetail/index < contractDetails/index?contractId=${saleContract} section:has-text("应收管理")>>text=查看更多
      contractDetails/receivableManage/index?contractId=${saleContract}&bizType=sell
      contractDetails/searchAgentMulti/index
      contractEdit/index?bizType=sell&contractId=${saleContract}
      custDetails/changePerson/changePerson?custId=${buyer}
      gainInformation/infoDetail/index?id=1
      gainInformation/infoList/index
      gainInformation/infoReprint/index
      gainInformation/infoShare/index < gainInformation/infoDetail/index?id=1 海报分享
      gainInformation/infoTemp/index
      gainList/portalAssignClue/index?id=${lead}
      gainList/portalUserDetail/index?id=${lead}
      houseDetails/index?houseId=${rent}&bizType=rent
      houseEdit/index?convertId=${sale}&bizType=rent&houseType=住宅
      message/messageDefault/index?type=audit&id=${session('audit')}
      newHouseReport/reportDetail?reportId=${report}&type=2
      newHouseReport/reportList
      notice/noticeAdd/index
      notice/noticeList/index
      notice/selectorAdapter/index?type=org
      notice/selectorAdapter/index?type=role
      notice/selectorList/index
      notice/selectorSearch/index
      payment/editPayment?bizType=sell&${payment}
      payment/payment?bizType=sell&bizId=${saleContract}&type=2
      payment/paymentInfo?bizType=sell&${payment}
      rptList/index
      rptList/indexDetailed
      rptList/indexDetails < rptList/index .cells>button
      rptList/switchRange/index
      schoolManage/schoolDetail/index < schoolManage/schoolList/index text=个对口小区
      schoolManage/schoolList/index
      schoolManage/schoolSearch/index
      taskList/index
      user/clue < user/list?isAssign=1 陆一鸣
      user/list?isAssign=1`,
    admin: `
      ${[...approvals.values()].map((query) => `approvalDetails/index?${query}`).join('\n')}
      approvalDetails/batchDetails < approvalDetails/index?${approvals.get('91')} 查看全部
      contractDetails/index?contractId=${newContract}&contractType=new
      contractEdit/index?bizType=new&contractId=${newContract}
      contractEdit/index?bizType=sell&signId=${signed}
      distribution/index/index
      gainList/ownerWantList/ownerWantList
      gainList/portalUserDetail/index?id=${lead}
      gainList/rangeSelection/index
      guide/index
      guide/complete/index
      guide/invite/index
      guide/openTypeSetting/index
      guide/privacySetting/index
      guide/repeatSetting/index
      houseDetails/editPerson/index?houseId=${sale}
      houseDetails/invalidReason/index < houseDetails/index?houseId=${invalid} 更多 修改无效原因
      houseDetails/manageJoint/editJointSale/index < houseDetails/index?houseId=${joint} 更多 单边美化联卖
      houseDetails/manageJoint/logJointSale/index?houseId=${joint}
      houseDetails/manageSeal/cancelSeal/index?houseId=${sealed}
      houseDetails/manageSeal/setSeal/index?houseId=${sale}
      houseDetails/turnValid/index < houseDetails/index?houseId=${invalid} 更多 转为有效
      houseEdit/index?houseId=${sale}&bizType=sell&houseType=住宅&from=编辑房源
      jointSale/index
      jointSale/detail/index < jointSale/index 陶然
      jointSale/search/index
      loginPoster/companyPoster/index
      loginPoster/companyPosterAdd/index
      payment/paymentList?signId=${signed}&bizType=sell
      user/chooseDept
      user/chooseDuty
      user/details?userId=3
      user/edit
      user/edit?userId=3
      user/list
      user/search`,
    nobody: `
      login/index
      login/deviceLock/index
      register/registerForm/index?tel=13900000009`,
  };
}

/**
 * Taken from the keys of the returned object, so a new role in the table joins this type without a
 * second edit, and a misspelt role is an error when types are checked. It comes to `broker`,
 * `manager`, `admin` and `nobody`. The last one holds the pages of login and registration, so a
 * value of this type does not always name a member of staff.
 */
export type Visitor = keyof ReturnType<typeof table>;

/**
 * The `url` ends up in two lines of the broker, as the start of `${url}/files/marketNews.html`, so
 * it should come without a slash at its end. A call runs `table` anew, and with it `demoRecords`,
 * even though one of the four texts is used; a caller that needs the rows several times should
 * keep the result. The first `trim` drops the line break that follows the opening backtick, which
 * would otherwise give an empty first row. The indentation of the other lines is still there and
 * goes later, line by line.
 */
export const rowsOf = (visitor: Visitor, url: string) =>
  table(url)
    [visitor].trim()
    .split('\n')
    .map((line) => {
      // Cuts the line into the page and the way to it. `calculator/result/result <
      // calculator/index 贷款总额=100 贷款利率=3.1 开始计算` gives `calculator/result/result` as `first` and
      // the rest, from `calculator/index` on, as `way`. The separator includes its two spaces, so
      // a `<` without them does not count. A line without it leaves `way` undefined, which the
      // next line relies on. The default for `first` is there for the types, as `split` with this
      // separator gives at least one part.
      const [first = '', way] = line.trim().split(' < ');
      // With a way, its first word is the address to open and the others are steps: the calculator
      // line gives `calculator/index`, then two fields to fill and one button to tap. Without a
      // way the list is empty, so the address falls back to `first`, query included, and there are
      // no steps. Steps are kept raw because `take` tells their kinds apart. In the line of
      // `huxingDetail` there are five: a selector, the texts `五室及以上`, `5室及以上` and `不限`, and the
      // selector `.plan`. A text that began with a small Latin letter would be taken for a
      // selector.
      const [address = first, ...steps] = way?.split(' ') ?? [];
      // The route comes from `first`, the page to be reached, and not from `address`, which may be
      // the page before it. Its query is cut off because `arriveAt` compares the whole
      // `data-route` with `/pages/` and the route: `custEdit/index?bizType=buy` becomes
      // `custEdit/index`. This is also the form of the names in `built` of routes.ts, so the two
      // can be compared. Routes are not unique among the rows, as both `custEdit/index` lines of
      // the broker give the same one; the address tells them apart.
      return { route: first.split('?')[0]!, address, steps };
    });
