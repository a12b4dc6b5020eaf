import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as Picker from 'expo-image-picker';
import { IS_ANDROID, IS_IOS } from '@/platform/device/flags';
import { showSystemWindow } from '@/platform/windows/windows';
import type { Media, MediaChoice, MediaSource } from './media';

export const VIDEO_MAX_LENGTH_IN_SECONDS = IS_ANDROID ? 60 : 180;

const LONGEST_SIDE = 2048;

/** Smaller, and without the place where it was taken, which cameras write into their pictures. */
async function toSend({ uri, width, height }: Picker.ImagePickerAsset): Promise<Media> {
  const picture = ImageManipulator.manipulate(uri);
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  picture.resize({ width: Math.round(scale * width), height: Math.round(scale * height) });
  const drawn = await picture.renderAsync();
  const saved = await drawn.saveAsync({ format: SaveFormat.JPEG, compress: 0.8 });
  return { uri: saved.uri, mimeType: 'image/jpeg', isVideo: false };
}

async function readResult({ assets }: Picker.ImagePickerResult): Promise<MediaChoice> {
  const asset = assets?.[0];
  if (!asset) return 'cancelled';
  if (asset.type === 'video') {
    return { uri: asset.uri, mimeType: asset.mimeType ?? 'video/mp4', isVideo: true };
  }
  // Drawn anew, it would stand still.
  if (asset.mimeType === 'image/gif') return { uri: asset.uri, mimeType: asset.mimeType, isVideo: false };
  return toSend(asset);
}

async function mayUse(source: MediaSource) {
  if (source.startsWith('take')) return (await Picker.requestCameraPermissionsAsync()).granted;
  // The system's own picker needs no permission, but for an iPhone's videos: there it would ask after the choice.
  if (!IS_IOS || source === 'choose photo') return true;
  return (await Picker.requestMediaLibraryPermissionsAsync()).granted;
}

/** Lets the person take or choose one photo or video. Rejects when the camera or the file fails. */
export async function pickMedia(source: MediaSource): Promise<MediaChoice> {
  if (!(await mayUse(source))) return 'not allowed';
  const withPhotos = source !== 'take video';
  const withVideos = source === 'take video' || source === 'choose photo or video';
  const options: Picker.ImagePickerOptions = {
    mediaTypes: [...(withPhotos ? ['images' as const] : []), ...(withVideos ? ['videos' as const] : [])],
    allowsEditing: withPhotos,
    videoMaxDuration: VIDEO_MAX_LENGTH_IN_SECONDS,
    videoQuality: Picker.UIImagePickerControllerQualityType.Medium,
    videoExportPreset: Picker.VideoExportPreset.MediumQuality,
    // A picture may be in the cloud only.
    shouldDownloadFromNetwork: true,
  };
  const launch = source.startsWith('take') ? Picker.launchCameraAsync : Picker.launchImageLibraryAsync;
  return readResult(await showSystemWindow(() => launch(options)));
}

/** What was taken before Android ended the app behind its camera: to be asked for once at each start. */
export async function findLostMedia(): Promise<Media | undefined> {
  const result = IS_ANDROID ? await Picker.getPendingResultAsync() : null;
  if (!result || !('assets' in result)) return undefined;
  const choice = await readResult(result);
  return typeof choice === 'string' ? undefined : choice;
}
