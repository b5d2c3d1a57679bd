/*
 * Builds the picture, title and text lines of the cards for a chosen house or customer. Without an
 * id, either gives an empty object, so nothing chosen and an incomplete record look the same.
 */
import type { ContractCust, ContractHouse } from '@/services/contract/formApi';
import { figuresOf } from '@/services/house/struct';
import { fileUrl } from '@/utils/config';
import { processed } from '@/utils/pictures';

/**
 * A project shows its range of areas only if both ends are known.
 */
function houseLayout({ minArea, maxArea, ...house }: ContractHouse, isProject: boolean) {
  if (isProject) return minArea && maxArea ? `${minArea}~${maxArea}m²` : '';
  return figuresOf(house);
}

export const houseCard = (house: ContractHouse | undefined, isProject: boolean) =>
  house?.houseId
    ? {
        picture: processed(
          house.imgUrl || house.img || house.houseImg || fileUrl('erp/app/default_house_img2x.png'),
          'image/resize,m_fill,h_120,w_160',
        ),
        title: house.section || house.address,
        lines: [houseLayout(house, isProject), `${house.price || '-'}${house.priceUnit || '万元/套'}`],
      }
    : {};

/**
 * The number is padded to six digits, 42 becoming 000042; a longer one keeps only its last six.
 */
export const custCard = (cust?: ContractCust) =>
  cust?.custId
    ? {
        picture: processed(cust.avatarUrl || fileUrl('erp/liebiaotoux.png'), 'image/resize,m_fill,h_100'),
        title: cust.custName,
        lines: [`编号${`000000${cust.custNo ?? ''}`.slice(-6)}`, cust.tel],
      }
    : {};
