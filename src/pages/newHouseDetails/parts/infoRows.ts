/*
 * Turns a project into labelled rows that keep the order in which the facts are written. A missing
 * or empty fact still gets its row and shows "-".
 */
import type { InfoRow } from '@/components/b-info-rows/row';
import { areaOf, layoutOf, placeOf } from '@/components/news-house-item/texts';
import type { Project } from '@/services/newHouse/api';

export function infoRows(project: Project): InfoRow[] {
  const facts = {
    状态: project.status,
    用途: project.houseType?.replaceAll(',', '、'),
    户型: layoutOf(project),
    面积: areaOf(project),
    区域: placeOf(project),
    地址: project.address,
    开发商: project.developer,
    物业: project.manageCorp,
  };
  return Object.entries(facts).map(([label, value]) => ({ key: label, label, value: value || '-', wide: true }));
}
