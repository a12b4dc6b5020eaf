import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { ImagePickerAsset, ImagePickerResult } from 'expo-image-picker';
import type { Media } from './media';

/** The row that says what the camera or the gallery was opened for, for as long as it is open. */
export const PURPOSE = 'media/purpose';

const LONGEST_SIDE = 2048;

/** Makes a picture smaller, and leaves out the place where it was taken, which cameras write into their pictures. */
async function toSend({ uri, width, height }: ImagePickerAsset): Promise<Media> {
  const picture = ImageManipulator.manipulate(uri);
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  picture.resize({ width: Math.round(scale * width), height: Math.round(scale * height) });
  const drawn = await picture.renderAsync();
  const saved = await drawn.saveAsync({ format: SaveFormat.JPEG, compress: 0.8 });
  return { uri: saved.uri, mimeType: 'image/jpeg', isVideo: false };
}

/** What the person has taken or chosen, ready to be sent; nothing if they went back without. */
export async function readPicked({ assets }: ImagePickerResult): Promise<Media | undefined> {
  const asset = assets?.[0];
  if (!asset) return undefined;
  if (asset.type === 'video') {
    return { uri: asset.uri, mimeType: asset.mimeType ?? 'video/mp4', isVideo: true };
  }
  // An animated picture is sent as it is: `toSend` would draw its first image only.
  if (asset.mimeType === 'image/gif') return { uri: asset.uri, mimeType: asset.mimeType, isVideo: false };
  return toSend(asset);
}
