import { addLayer } from '@/app/layers';

/** Shows pictures full screen, to be swiped through and pinched; the back key closes them. */
export async function previewImages(images: string[], startPosition = 0) {
  const [{ showImagePreview }] = await Promise.all([import('vant/es/image-preview'), import('vant/es/image-preview/style/index')]);
  let removeLayer = () => {};
  const preview = showImagePreview({
    images,
    startPosition,
    teleport: '#app',
    closeOnPopstate: false,
    onClose: () => removeLayer(),
  });
  removeLayer = addLayer(() => preview?.close());
}
