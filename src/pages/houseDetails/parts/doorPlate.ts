import type { FieldMap, House } from '@/services/house/record';
import type { Address } from '@/services/house/replies';

const isZero = (value: unknown) => value === 0 || value === '0';
const isGiven = (value: unknown) => !!value || isZero(value);

const byAddress = ['厂房', '仓库', '商铺', '土地'];

/** Workshops, warehouses, shops and land are named by their address. If the company files commercial listings by estate, only land is. */
export const isByAddress = ({ houseType, enableCommercialHouseSectionMode }: House) =>
  byAddress.includes(houseType) && (!enableCommercialHouseSectionMode || houseType === '土地');

/** The door plate: the place without the room, and the room as it is shown and as it is copied. */
export function doorPlate(address: Address, house: House, fieldMap: FieldMap) {
  const { blockNo, blockName = '', unitNo, unitName = '', cell } = address;
  const isOn = (field: string) => !!fieldMap[field]?.enabled;
  const isParking = house.houseType === '车位' && !house.enableCommercialHouseSectionMode;

  const block = isGiven(blockNo) && (!isParking || isOn('block') || isZero(blockNo)) && `${blockNo}${blockName}`;
  const unit = !isParking && isGiven(unitNo) && (isOn('unit') || isZero(unitNo)) && `${unitNo}${unitName}`;
  const area = (['zone', 'district'] as const).map((field) => isOn(field) && house[field]);

  const place = (isByAddress(house) ? area : [block, unit]).filter(Boolean).join(' · ');
  const room = isGiven(cell) ? `${cell}${isByAddress(house) ? '' : '室'}` : '';
  return { place, room, whole: [place, room].filter(Boolean).join(' · '), cell: String(cell ?? '') };
}
