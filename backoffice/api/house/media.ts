/*
 * Reads and changes the pictures and the video of a listing, along with the person credited for
 * them. The changing handlers check rights and input first, then hand over auditData, which
 * describes the change, and apply, which carries it out. Stored images and listing fields are
 * touched only inside apply, so a change that is never applied leaves them as they were.
 */
import { endpoints, json, must, ok, type Call } from '../../frame/endpoints';
import { changeHouse, fileHouseChange, houseOf } from '../../world/house/changes';
import { imagesOf, replaceImages, type HouseImage } from '../../world/house/images';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houseRow } from '../../world/house/rows';
import { houses, type House } from '../../world/house/houses';
import { sectionLayouts, sectionPhotos } from '../../world/estate/sectionMedia';
import { sectionNamed } from '../../world/estate/sections';
import { colleagues, profileOf, type Staff } from '../../world/staff/staff';

const urlsOf = (images: { url: string }[]) => images.map(({ url }) => url);
/**
 * The video sits among the images under type '5'.
 */
const videoOf = (house: House) => imagesOf(house, ['5'])[0]?.url ?? '';

/**
 * Keeps the stored video, its status and the credited person in step. Without a url the video is
 * cleared and the status becomes 0.
 */
function setVideo(house: House, url: string, houseVideoUserId?: number) {
  replaceImages(house, '5', url ? [{ url }] : []);
  houses.update(house.houseId, { videoStatus: url ? 1 : 0, houseVideoUserId });
}

/** The person who gets the credit after a correction, and the one who had it before. */
function credited(user: Staff, house: House, oldUserId: unknown, newUserId: unknown) {
  // Both corrections call this before they file anything, so the right is tested ahead of the
  // other input.
  must(houseRights(user, house).errorCorrection, '你没有纠错的权限');
  // The id may come as text, hence Number. Only a colleague of the user can take the credit.
  const chosen = must(
    colleagues(user).find(({ userId }) => userId === Number(newUserId)),
    '请选择新的责任人',
  );
  return { ...chosen, before: profileOf(oldUserId)?.userName ?? '系统' };
}

/** Photos and video of a listing. A correction replaces them and the person who gets the credit for them. */
export default endpoints({
  '/house/xcx-get-houseImg-list.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const { delHouseImg, uploadHouseImg, editHouseImgSort } = houseRights(user, house);
    return ok({
      delHouseImg,
      uploadHouseImg,
      editHouseImgSort,
      indoorImg: imagesOf(house, ['1']),
      houseTypeImg: imagesOf(house, ['3']),
      outdoorImg: imagesOf(house, ['4']),
      section: house.section,
      vrUrl: house.vrUrl ?? '',
    });
  },

  '/house/section-img-layout-list.json': ({ data }) => {
    const section = sectionNamed(data.sectionName);
    // An estate that is not in the dictionary is answered as a success with empty lists, so the
    // client can show the message in place of the pictures.
    if (!section) return ok({ msg: '楼盘字典中没有该小区', sectionLayoutList: [], sectionImgList: [] });
    return ok({ sectionLayoutList: sectionLayouts(section), sectionImgList: sectionPhotos(section) });
  },

  '/house/get-upload-video-init-data.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const { uploadHouseVideo, delHouseVideo } = houseRights(user, house);
    const url = videoOf(house);
    // Spreading an empty text adds nothing, so the video key is absent when there is no video.
    return ok({ uploadHouseVideo, delHouseVideo, ...(url && { video: { url } }) });
  },

  '/house/save-upload-video.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const rights = houseRights(user, house);
    const before = videoOf(house);
    // A missing url becomes an empty text, which is a request to delete.
    const videoUrl = String(data.videoUrl ?? '');
    // Also turns down deleting a video that does not exist, as both sides are then empty.
    must(videoUrl !== before, '视频没有变化');
    // A first upload needs the upload right and a deletion the delete right. Going from one video
    // to another passes both tests, so it needs both rights.
    must(!videoUrl || rights.uploadHouseVideo, '你没有上传视频的权限');
    must(!before || rights.delHouseVideo, '你没有删除视频的权限');
    changeHouse(user, house, 'UploadVideo', {
      auditData: { house: houseRow(house), videoUrl },
      apply() {
        // Replacing a video leaves the credit with the person who has it; a first upload credits
        // the user, and a deletion clears the credit.
        setVideo(house, videoUrl, videoUrl ? (house.houseVideoUserId ?? user.userId) : undefined);
        logHouse(user, house.houseId, videoUrl ? '上传视频' : '删除视频', videoUrl ? `上传了房源视频|${videoUrl}` : '删除了房源视频');
      },
    });
    return ok();
  },

  '/house/get-correct-init-data.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).errorCorrection, '你没有纠错的权限');
    // Type 2 asks for the person behind the video, anything else for the one behind the pictures.
    // The same numbers appear as correctType in the audit data.
    return ok({
      data: { bizType: house.bizType, user: profileOf(Number(data.type) === 2 ? house.houseVideoUserId : house.houseImgUserId) },
    });
  },

  '/house/correct-imgs.json': json(({ data, user }: Call<{ imgList?: HouseImage[] }>) => {
    const house = houseOf(user, data.houseId);
    const person = credited(user, house, data.oldImgUserId, data.newImgUserId);
    const sent: HouseImage[] = must(!!data.imgList?.length && data.imgList, '图片不能为空');
    const reason = String(data.reason ?? '');
    // Types may be numbers or text, so they are compared as text. Only the kinds that were sent
    // are replaced: with two pictures of type 1 and one of type 3, kinds is ['1', '3'] and type 4
    // stays untouched.
    const kinds = [...new Set(sent.map(({ imgType }) => String(imgType)))];
    const ofKind = (kind: string) => sent.filter(({ imgType }) => String(imgType) === kind);
    const names = { oldImgUserName: person.before, newImgUserName: person.userName };
    fileHouseChange(user, house, 'Correct', {
      auditData: {
        house: houseRow(house),
        correctType: 1,
        reason,
        ...names,
        oldIndoorImg: urlsOf(imagesOf(house, ['1'])),
        indoorImg: urlsOf(ofKind('1')),
        oldHouseTypeImg: urlsOf(imagesOf(house, ['3'])),
        houseTypeImg: urlsOf(ofKind('3')),
        oldOutdoorImg: urlsOf(imagesOf(house, ['4'])),
        outdoorImg: urlsOf(ofKind('4')),
      },
      apply() {
        // Has to be read before the loop below, or the log would list the new pictures as the old
        // ones.
        const oldImgList = urlsOf(imagesOf(house, kinds)).join(',');
        for (const kind of kinds) replaceImages(house, kind, ofKind(kind));
        // Runs after the replacement, so the cover is chosen from the new pictures.
        houses.update(house.houseId, { houseImgUserId: person.userId, houseImg: imagesOf(house, ['1', '3', '4'])[0]!.url });
        const told = { content: '纠错了房源图片', reason, ...names, oldImgList, imgList: urlsOf(sent).join(',') };
        logHouse(user, house.houseId, '纠错图片', JSON.stringify(told));
      },
    });
    return ok();
  }),

  '/house/correct-video.json': json(({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const person = credited(user, house, data.oldVideoUserId, data.newVideoUserId);
    const videoUrl = String(must(data.videoUrl, '视频未上传'));
    // Built once for both the audit data and the log. The old url is read here because apply
    // overwrites it.
    const change = {
      reason: String(data.reason ?? ''),
      oldVideoUserName: person.before,
      newVideoUserName: person.userName,
      oldVideoUrl: videoOf(house),
      videoUrl,
    };
    fileHouseChange(user, house, 'Correct', {
      auditData: { house: houseRow(house), correctType: 2, ...change },
      apply() {
        // Unlike an ordinary upload, a correction hands the credit to the chosen person even if
        // somebody already has it.
        setVideo(house, videoUrl, person.userId);
        logHouse(user, house.houseId, '纠错视频', JSON.stringify({ content: '纠错了房源视频', ...change }));
      },
    });
    return ok();
  }),
});
