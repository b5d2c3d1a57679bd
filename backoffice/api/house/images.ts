/*
 * Works out what a save changes among the images of a listing, checks the rights for it, then
 * writes and logs it. changeOf compares the request with the stored images and returns the
 * additions, the removals and a function that carries them out. Certificates run that function at
 * once, while photos hand it to changeHouse together with data for an audit. Nothing is written
 * until the rights have been checked.
 */
import { endpoints, json, must, ok, type Call } from '../../frame/endpoints';
import { changeHouse, houseOf } from '../../world/house/changes';
import { houseImages, imagesOf, type HouseImage } from '../../world/house/images';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houseRow } from '../../world/house/rows';
import { houses, type House } from '../../world/house/houses';
import type { Staff } from '../../world/staff/staff';

type SentImage = Partial<HouseImage> & { url: string };

/** The changes that a save makes to images of these kinds. Pictures that it does not name stay: a colleague may have just added them. */
function changeOf(house: House, kinds: string[], sent: SentImage[], removed: SentImage[]) {
  // Read once, when the request comes in. The apply function below still judges by this list if it
  // runs later.
  const stored = imagesOf(house, kinds);
  const isStored = ({ id }: SentImage) => stored.some((image) => image.id === id);
  // Images of another kind, or without a url, are ignored.
  const kept = sent.filter((image) => kinds.includes(String(image.imgType)) && image.url);
  // An image whose id is not stored for this listing counts as added, and it is saved without that
  // id.
  return {
    added: kept.filter((image) => !isStored(image)),
    removed: removed.filter(isStored),
    apply() {
      for (const { id } of removed.filter(isStored)) houseImages.remove(id);
      for (const image of kept) {
        const { id, url, rotate = 0 } = image;
        // A stored image is removed and added again under its id, which is how a new order takes
        // effect. The record is built afresh, so a description that was not sent becomes empty and
        // a missing rotation becomes 0.
        if (isStored(image)) houseImages.remove(id);
        houseImages.add({
          id: isStored(image) ? id : undefined,
          houseId: house.houseId,
          url,
          imgType: String(image.imgType),
          imgDesc: image.imgDesc ?? '',
          rotate,
        });
      }
    },
  };
}

type Change = ReturnType<typeof changeOf>;

const urls = (images: SentImage[]) => images.map(({ url }) => url).join(',');

function savePapers(user: Staff, house: House, { added, removed, apply }: Change) {
  const rights = houseRights(user, house);
  // A right is needed only for what really changes; a save that merely reorders passes without
  // either.
  must(!added.length || rights.uploadHousePapers, '你没有上传证件的权限');
  must(!removed.length || rights.delHousePapers, '你没有删除证件的权限');
  apply();
  if (added.length) logHouse(user, house.houseId, '上传证件', `上传了${added.length}张相关证件`);
  if (removed.length) logHouse(user, house.houseId, '删除证件', `删除了${removed.length}张相关证件`);
  return ok();
}

function savePhotos(user: Staff, house: House, { added, removed, apply }: Change, sent: SentImage[], vrUrl: string) {
  const rights = houseRights(user, house);
  must(!added.length || rights.uploadHouseImg, '你没有上传图片的权限');
  must(!removed.length || rights.delHouseImg, '你没有删除图片的权限');
  // The audit data lists the sent images of each kind, not just the added ones.
  const of = (imgType: string) => sent.filter((image) => String(image.imgType) === imgType);
  changeHouse(user, house, 'UploadImg', {
    auditData: { house: houseRow(house), imgList: { indoorImg: of('1'), houseTypeImg: of('3'), outdoorImg: of('4') }, vrUrl },
    apply() {
      // A shorthand method does not bind its own name, so this calls the function from changeOf
      // and not itself.
      apply();
      // Must follow the writes above, so that the first remaining image becomes the cover. With
      // none left the cover is an empty text.
      const [cover] = imagesOf(house, ['1', '3', '4']);
      // The user is recorded as photographer only if images were added and nobody is recorded yet.
      houses.update(house.houseId, {
        houseImg: cover?.url ?? '',
        ...(added.length && !house.houseImgUserId && { houseImgUserId: user.userId }),
      });
      if (added.length) logHouse(user, house.houseId, '上传图片', `上传了${added.length}张图片|${urls(added)}`);
      if (removed.length) logHouse(user, house.houseId, '删除图片', `删除了${removed.length}张图片|${urls(removed)}`);
      if (!added.length && !removed.length) logHouse(user, house.houseId, '编辑图片', '编辑了图片');
    },
  });
  return ok();
}

/** Saves the photos or the certificates of a listing, in the order sent. */
export default endpoints({
  '/house/save-house-img-list.json': json(({ data, user }: Call<{ houseImgList?: SentImage[]; delImgList?: SentImage[] }>) => {
    const house = houseOf(user, data.houseId);
    const sent: SentImage[] = data.houseImgList ?? [];
    const removed: SentImage[] = data.delImgList ?? [];
    // uploadImgType may come as number or text; every value other than 2 is handled as photos.
    if (Number(data.uploadImgType) === 2) return savePapers(user, house, changeOf(house, ['2'], sent, removed));
    return savePhotos(user, house, changeOf(house, ['1', '3', '4'], sent, removed), sent, String(data.vrUrl ?? ''));
  }),
});
