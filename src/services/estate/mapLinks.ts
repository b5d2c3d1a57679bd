/*
 * Lets the user choose a map app, builds that app's link for a spot and launches it. The keys of
 * `links` serve as menu texts, as the type `MapApp` and as the name in the toast, so an entry
 * added there is offered without further changes.
 */
import { choose, $toast } from '@/app/overlay';
import { launchApp } from '@/platform/launch';
import { system } from '@/platform/system';

/** In GCJ-02 coordinates. */
interface Spot {
  name: string;
  lat?: number;
  lon?: number;
}

const links = {
  百度地图: ({ name, lat, lon }: Spot, isAndroid: boolean) =>
    isAndroid
      ? `baidumap://map/marker?location=${lat},${lon}&title=${name}&coord_type=gcj02&src=andr.baidu.openAPIdemo`
      : `baidumap://map/marker?location=${lat},${lon}&title=${name}&content=${name}&src=ios.baidu.openAPIdemo&coord_type=gcj02`,
  腾讯地图: ({ lat, lon }: Spot) => `qqmap://map/geocoder?coord=${lat},${lon}&referer=xxx`,
  高德地图: ({ name, lat, lon }: Spot, isAndroid: boolean) =>
    `${isAndroid ? 'androidamap://viewMap?sourceApplication=appname' : 'iosamap://viewMap?sourceApplication=applicationName'}&poiname=${name}&lat=${lat}&lon=${lon}&dev=0`,
};

type MapApp = keyof typeof links;

/**
 * The name is encoded here, once, so the templates must insert it as it comes; a raw "&" would end
 * the parameter early.
 */
export const mapLink = (app: MapApp, { name, lat, lon }: Spot, isAndroid: boolean) =>
  links[app]({ name: encodeURIComponent(name), lat: Number(lat), lon: Number(lon) }, isAndroid);

/** Asks for a map app and shows the spot there. */
export async function navigateTo(spot: Spot) {
  const apps = Object.keys(links) as MapApp[];
  const position = await choose(apps, '选择地图');
  // Compared with undefined because position 0, the first app, is falsy too.
  const app = position === undefined ? undefined : apps[position];
  if (app && !(await launchApp(mapLink(app, spot, system.platform === 'android')))) $toast(`本机未安装${app}`);
}
