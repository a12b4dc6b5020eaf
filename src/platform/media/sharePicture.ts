import { shareAsync } from 'expo-sharing';
import { PixelRatio, type View } from 'react-native';
import { IS_IOS } from '@/platform/device/flags';
import { shareAsStory } from '@/platform/services/stories';
import { showSystemWindow } from '@/platform/windows/windows';
import { PICTURE_PIXELS, type PictureFile, type Sharing } from './picture';

type ViewShot = {
  captureRef: (
    view: React.ComponentRef<typeof View>,
    options: { width: number; height: number; format: 'png' | 'jpg'; quality: number; fileName: string },
  ) => Promise<string>;
};

// The package's types are its source code, which these compiler settings refuse.
const { captureRef }: ViewShot = require('react-native-view-shot');

/** How wide a view has to be laid out, in points, so that it has as many pixels as the picture and is not enlarged. */
export const PICTURE_WIDTH = PICTURE_PIXELS.width / PixelRatio.get();

/** Makes a picture of a view and offers the ways to share it. Rejects when either fails. */
export async function sharePicture(
  view: React.ComponentRef<typeof View>,
  { name, type, isSticker = false }: PictureFile,
): Promise<Sharing> {
  // An iPhone counts in points here, Android in pixels.
  const unit = IS_IOS ? PixelRatio.get() : 1;
  const path = await captureRef(view, {
    width: PICTURE_PIXELS.width / unit,
    height: PICTURE_PIXELS.height / unit,
    format: type === 'image/png' ? 'png' : 'jpg',
    quality: 1,
    fileName: name,
  });
  const uri = path.includes('://') ? path : `file://${path}`;
  await showSystemWindow(async () => {
    if (!(await shareAsStory(uri, isSticker))) await shareAsync(uri, { mimeType: type });
  });
  return 'offered';
}
