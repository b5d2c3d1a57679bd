import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { renderPicture } from '../pictures.ts';
import { colours } from './needs.ts';
import { iconFile, type PhoneSettings } from './settings.ts';

const ownIcon = fileURLToPath(new URL('../../pictures/static/icon.svg', import.meta.url));

/** The app's own icon is in the list too, so that a phone can change back from a company's icon. */
export const standardIcon = 'iconcommon';

export const iconNames = ({ companyIcons }: PhoneSettings) => [standardIcon, ...companyIcons];

function drawn(settings: PhoneSettings, name: string, size: number) {
  const file = iconFile(settings, name) ?? ownIcon;
  return sharp(file.endsWith('.svg') ? renderPicture(readFileSync(file, 'utf8'), size) : file).resize(size, size);
}

/** The phone cuts the corners itself and allows no transparency, so they get the colour of the icon's edge. */
export async function squareIcon(settings: PhoneSettings, name: string, size: number) {
  const edge = { left: size / 2, top: 1, width: 1, height: 1 };
  const [r, g, b] = await drawn(settings, name, size).extract(edge).flatten({ background: '#fff' }).raw().toBuffer();
  return drawn(settings, name, size).flatten({ background: { r, g, b } }).png().toBuffer();
}

const around = (margin: number) => ({ top: margin, bottom: margin, left: margin, right: margin });

/** Android's launchers show the middle two thirds of an icon. */
export const adaptiveIcon = async (settings: PhoneSettings, name: string) =>
  sharp(await squareIcon(settings, name, 288))
    .extend({ ...around(72), extendWith: 'copy' })
    .toBuffer();

/** The icon in the middle of the window's colour, as index.html repeats it. */
export const splash = (settings: PhoneSettings, size: number, iconSize: number) =>
  drawn(settings, standardIcon, iconSize)
    .flatten({ background: colours.window })
    .extend({ ...around((size - iconSize) / 2), background: colours.window })
    .png()
    .toBuffer();

/** The status bar shows only the shape of an icon. */
export const notificationIcon = () =>
  renderPicture('<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96"><use href="glyph:home" width="96" color="#fff"/></svg>');
