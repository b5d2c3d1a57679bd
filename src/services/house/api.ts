import type { OssKeys } from '@/services/account/user';
import type { CallRecording } from '@/services/call/recording';
import type { TelProtection, VirtualCall } from '@/services/call/virtualTel';
import type { GuardedReply } from '@/services/follow/guardedView';
import type { Agent } from '@/services/staff/agent';
import { form, json, unread, wholeJson, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { ListedHouse } from './disposeShowData';
import type { HouseLogRecord } from './log';
import type { OwnedHouse, Owner, OwnerData } from './owners';
import type { House, HouseDetailReply, HouseMedia, HouseMedium, HouseRank, PinState } from './record';
import type * as Got from './replies';
import type * as Sent from './saves';
import type { OfHouse } from './saves';

/** All calls about one second-hand listing: its record, media, papers, keys, seal, pin, follow-ups, owners, people, price. */
export const houseApi = {
  addAloneLook: changing('house', form<ApiReply, Sent.AloneLook>('/lookAloneLog/add-look-alone-log.json')),
  addHouseFollow: changing('house', form<ApiReply, Sent.NewFollowUp>('/house/writeFollowUp')),
  cancelCollectHouse: changing('house', form<ApiReply, OfHouse>('/house/cancel-collect-house.json')),
  cancelHouseLogTop: changing('house', form<ApiReply, { houseLogId: number }>('/house/cancel-house-log-to-top.json')),
  cancelHouseSeal: changing('house', form<ApiReply, OfHouse & { seal: false; reason: string }>('/houseSealLog/turn-house-to-unseal.json')),
  cancelHouseTop: changing('house', form<ApiReply, OfHouse>('/house-top/cancel-house-to-top.json')),
  changeHousePrice: changing('house', json<ApiReply, Sent.NewPrice>('/house/change-price.json')),
  changeOpenType: changing(
    'house',
    form<ApiReply<{ shouldFollow?: boolean }>, OfHouse & { openType: '公盘' | '私盘' | '抢盘' }>('/house/openType'),
  ),
  checkCloudImg: form<ApiReply & { upload?: boolean }, OfHouse>('/house/check-upload-img.json'),
  checkHouseTop: form<ApiReply & { status?: number }, OfHouse>('/house-top/check-house-top.json'),
  checkRepeatKey: form<Got.KeyReply, OfHouse & { keyNo: string }>('/house/getRepeatKeyNoHouse.json'),
  countRecentlyLookCust: form<ApiReply<{ lookCustCount?: number }>, [houseId: Id]>('/house/count-recently-look-cust.json', 'houseId'),
  delHouseLog: changing('house', form<ApiReply, { houseLogId: number }>('/house/del-follow-house-log.json')),
  deleteHouse: changing('house', form<ApiReply, OfHouse>('/house/deleteHouseById')),
  delHouseOwnerInterview: changing('house', form<ApiReply, [id: number]>('/lookInterview/delHouseOwnerInterview.json', 'id')),
  downNoMaskImg: unread<ApiReply, OfHouse & { logType: string; images: string }>('/house/add-download-img-house-log.json'),
  downVideoLog: unread<ApiReply, OfHouse>('/house/add-download-video-house-log.json'),
  editHouseMinPrice: changing('house', form<ApiReply, OfHouse & { minPrice: string }>('/house/update-min-price.json')),
  editHouseOwnerInfo: changing(
    'house',
    wholeJson<ApiReply<{ repeatHouseList?: OwnedHouse[] }>, Sent.EditedOwners>('/house/edit-house-owner-info.json'),
  ),
  editHouseUser: changing('house', form<ApiReply, Sent.NewPerson>('/house/edit-house-user.json')),
  editInvalidReason: changing('house', form<ApiReply, Sent.Invalidity>('/house/edit-invalid-reason.json')),
  editPortalDesc: changing('house', form<ApiReply, OfHouse & Got.PortalTexts>('/house/edit-house-portal-ext.json')),
  encryptAudio: form<ApiReply, { houseLogId: number; encrypt: boolean }>('/house/house-log-url-process.json'),
  gainInvalidHouse: changing('house', form<Got.TitledReply & { addHouseNeedAudit?: boolean }, Sent.Takeover>('/house/rob-house.json')),
  getAliOSSAuth: form<ApiReply<OssKeys> & Partial<OssKeys>, OfHouse>('/house/get-upload-video-params.json'),
  getBothSaleAndRentHouse: form<ApiReply<{ saleAndRentHouse?: House }>, OfHouse>('/house/get-both-sale-and-rent-house.json'),
  getCorrectInitData: form<ApiReply<{ bizType?: House['bizType']; user?: Agent }>, [houseId: Id, type: 1 | 2]>(
    '/house/get-correct-init-data.json',
    'houseId',
    'type',
  ),
  getDeptList: form<ApiReply & { deptList?: { deptId: number; deptName?: string }[] }, [deptName: string]>(
    '/house/get-keydept-list.json',
    'deptName',
  ),
  getFollowLogs: form<ApiReply & { followLogs?: Got.FollowRecord[] }, OfHouse>('/house/get-recently-house-log.json'),
  getHouseCell: form<GuardedReply<Got.Address & Got.TrustHolder>, OfHouse & { token: string }>('/house/get-cell-info.json'),
  getHouseDetail: form<HouseDetailReply, OfHouse>('/house/get-house-details-by-id.json'),
  getHouseDynamic: form<ApiReply & { page?: { records?: HouseLogRecord[] } }, OfHouse & { logType: string; current?: number }>(
    '/house/showDynamicByHouseId',
  ),
  getHouseImgList: form<Got.PhotosReply, OfHouse>('/house/xcx-get-houseImg-list.json'),
  getHouseImgs: form<ApiReply & HouseMedia & { cardImg?: HouseMedium[] }, OfHouse & { imgType?: Id; imgTypes?: string }>(
    '/house/getHouseImgList',
  ),
  getHouseOwner: form<
    GuardedReply<Got.TrustHolder> & Partial<TelProtection> & { ownerList?: Partial<Owner>[] },
    OfHouse & { token?: string }
  >('/house/list-house-owner.json'),
  getHouseRank: form<ApiReply<HouseRank>, OfHouse & { type: number }>('/rankingHouse/get-ranking-house-data.json'),
  getHouseRealTel: form<ApiReply<Partial<Owner>[]>, [houseId: Id]>('/house/get-real-owner.json', 'houseId'),
  getHouseShareUrl: form<ApiReply<Got.SharedPage>, OfHouse>('/portal/get-house-share-url.json'),
  getHouseTop: form<ApiReply & PinState, OfHouse>('/house-top/get-house-set-top-info.json'),
  getHouseTopList: form<ApiReply<Got.PinnedHouse[]>>('/house-top/get-house-top-list.json'),
  getInitDataForEditHouseOwner: form<ApiReply<OwnerData>, [houseId: Id, token?: string]>(
    '/house/get-init-data-for-edit-house-owner.json',
    'houseId',
    'token',
  ),
  getNewHouseXcxUrlLink: form<ApiReply<string>, OfHouse>('/houseNew/get-xcx-url-link.json'),
  getPortalDesc: form<ApiReply<Got.PortalTexts>, OfHouse>('/house/get-house-portal-ext.json'),
  getRecordingList: form<ApiReply<{ id: number; recording?: Omit<CallRecording, 'id'> }[]>, OfHouse>('/house-log-all/list-recording.json'),
  getRepeatHouseByTel: json<
    ApiReply & { repeatHouseList?: OwnedHouse[] },
    OfHouse & { telList: string[]; bizType: string; houseType: string }
  >('/house/getRepeatHouse-by-tel'),
  getStatistics: form<ApiReply<Got.Statistics>, OfHouse & { showRank: boolean; beginDate?: string; endDate?: string }>(
    '/house/get-visit-statistics.json',
  ),
  getTrustDetail: form<Got.TrustReply, OfHouse>('/house/get-trust-info-by-house-id.json'),
  getUnFollowById: form<ApiReply & { house?: ListedHouse & { serviceUser?: Agent } }, OfHouse>('/house/getUnhandledHouseById.json'),
  getVirtualTel: form<ApiReply<VirtualCall>, OfHouse & { called: string; caller: string }>('/virtualTel/get-house-virtual-tel.json'),
  getXcxShare: form<ApiReply & { page?: string }, OfHouse>('/house/get-house-xcx-share-page.json'),
  getXcxUrlLink: form<ApiReply<string>, OfHouse>('/house/get-xcx-url-link.json'),
  initHouseVideo: form<Got.VideoReply, OfHouse>('/house/get-upload-video-init-data.json'),
  listRecentlyLookCust: form<ApiReply<Got.RecentLooks>, [houseId: Id]>('/house/list-recently-look-cust.json', 'houseId'),
  minPriceLog: unread<ApiReply, [houseId: Id]>('/house/add-visit-min-price-log.json', 'houseId'),
  moveHouse: changing('house', form<ApiReply, Sent.Transfer>('/house/moveHouse')),
  saveCorrectImg: changing('house', wholeJson<ApiReply, Sent.PhotoCorrection>('/house/correct-imgs.json')),
  saveCorrectVideo: changing('house', wholeJson<ApiReply, Sent.VideoCorrection>('/house/correct-video.json')),
  saveHouseImgList: changing('house', json<ApiReply, Sent.EditedPictures>('/house/save-house-img-list.json')),
  saveHouseVideo: changing('house', form<ApiReply, OfHouse & { videoUrl: string; duration?: number }>('/house/save-upload-video.json')),
  sectionImgLayout: form<
    ApiReply & Partial<Record<'sectionLayoutList' | 'sectionImgList', Got.DictionaryImage[]>>,
    { sectionName: string }
  >('/house/section-img-layout-list.json'),
  setCollectHouse: changing('house', form<ApiReply, OfHouse>('/house/collect-house.json')),
  setHouseLogTop: changing('house', form<ApiReply, { houseLogId: number }>('/house/set-house-log-to-top.json')),
  setHouseNotice: form<ApiReply, Sent.Notice>('/tip/saveTip'),
  setHouseSeal: changing('house', form<ApiReply, Sent.Seal>('/houseSealLog/turn-house-to-seal.json')),
  setHouseTop: changing('house', form<ApiReply, OfHouse & { replaceHouseId?: number }>('/house-top/set-house-to-top.json')),
  turnToInvalid: changing(
    'house',
    form<Got.TitledReply & { houseToInvalidNeedAudit?: boolean }, Sent.Invalidity>('/house/turn-house-to-invalid.json'),
  ),
  updateHouseFollow: changing('house', form<ApiReply, Sent.EditedFollowUp>('/house/edit-house-log.json')),
  updateKey: changing('house', json<Got.KeyReply, Sent.EditedKey>('/house/updateKeyStatus')),
  updateLookType: changing('house', form<ApiReply, OfHouse & { lookType: string; lookRemark: string }>('/house/update-look-type.json')),
  updateTrustDetail: changing('house', form<ApiReply, Sent.EditedTrust>('/house/update-trust.json')),
};
