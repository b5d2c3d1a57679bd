/** The uses of a property as the names of rights spell them. */
export type UseName = 'Zhuzhai' | 'Bieshu' | 'Zijianfang' | 'Xiezilou' | 'Shangpu' | 'Changfang' | 'Cangku' | 'Chewei' | 'Tudi';

/** What a user may do with listings; a listing's page gets them for that one listing. */
export type HouseRight =
  | `visit${'Sell' | 'Rent'}House${UseName}`
  | `editHouse${'Create' | 'Service' | 'Img' | 'Video' | 'Key' | 'Trust' | 'Validate' | 'Negotiate'}User`
  | 'addHouseOwnerInfo'
  | 'addRentHouse'
  | 'addSellHouse'
  | 'changeBizType'
  | 'commitHouseKey'
  | 'delHouse'
  | 'delHouseImg'
  | 'delHousePapers'
  | 'delHouseVideo'
  | 'downLoadNoWatermarkImg'
  | 'downloadHouseVideo'
  | 'editDelHouseTrust'
  | 'editHouseCellInfo'
  | 'editHouseImgSort'
  | 'editHouseLevel'
  | 'editHouseMinPrice'
  | 'editHouseOtherInfo'
  | 'editHouseOwnerInfo'
  | 'editHousePrice'
  | 'editHousePrivateRemark'
  | 'editHouseSection'
  | 'editMlsHouse'
  | 'editOwner'
  | 'editReturnHouseKey'
  | 'errorCorrection'
  | 'showMatch'
  | 'turnHouseFollowLogToTop'
  | 'turnHouseToInvalid'
  | 'turnHouseToSeal'
  | 'turnHouseToTop'
  | 'turnHouseToUnseal'
  | 'turnPrivateHouseToPublic'
  | 'turnPrivateHouseToRush'
  | 'turnPublicHouseToPrivate'
  | 'turnPublicHouseToRush'
  | 'uploadHouseImg'
  | 'uploadHousePapers'
  | 'uploadHouseTrust'
  | 'uploadHouseVideo'
  | 'viewHouseKeyPw'
  | 'viewHouseMinPrice'
  | 'viewHousePapers'
  | 'viewHousePrivateRemark'
  | 'viewHouseTrustFile'
  | 'viewSealHouse';

/** The parts of the app that a user may enter, and what they may do for the company. */
export type AppRight =
  | 'manageMlsUser'
  | 'showPending'
  | 'uploadCorpLoginPoster'
  | 'useContacts'
  | 'useHouseNewDistributionModule'
  | 'useLoginPoster'
  | 'useSignModule'
  | 'viewSectionDisk'
  | 'visitAttend'
  | 'visitCloudHouse'
  | 'visitCorpCert'
  | 'visitDict'
  | 'visitHouseNew'
  | 'visitPaidService'
  | 'visitRptList'
  | 'visitRptPoints'
  | 'visitSchoolManager'
  | 'visitSysConfig'
  | 'visitUserList'
  | 'visitWriteOff';

/** How the company works. */
export type CorpSwitch =
  | `enableHouse${'Img' | 'Video' | 'Key' | 'Trust' | 'Negotiate' | 'Photoshoot' | 'VR'}User`
  | 'checkHouseKeyPasswordShouldFollowUp'
  | 'enableCheckInfoGuidePricing'
  | 'enableCommercialHouseSectionMode'
  | 'enableFaceprint'
  | 'enableHouseLevel'
  | 'enableHousePoint'
  | 'enableRentHouseGradualDrop'
  | 'enableSellHouseGradualDrop'
  | 'enableSOS'
  | 'houseDetailShowCellInfo'
  | 'houseNewDistributionAvailable'
  | 'openVirtualTel'
  | 'quickAddRentHouse'
  | 'quickAddSellHouse'
  | 'showHouseValidateUser'
  | 'usePrivateMode'
  | 'usePublicMode'
  | 'useRushMode'
  | 'useSealMode';

/** All rights and switches of the signed-in user. A new area adds its own union here. */
export type Right = HouseRight | AppRight | CorpSwitch;

/** Rights and switches by name; a missing one is not granted. */
export type Granted<Name extends string> = Partial<Record<Name, boolean>>;
