import * as Picker from 'expo-image-picker';
import { IS_ANDROID, IS_IOS } from '@/platform/device/flags';
import { removeItem, setItem } from '@/platform/storage/storage';
import { showSystemWindow } from '@/platform/windows/windows';
import type { MediaChoice, MediaSource } from './media';
import { PURPOSE, readPicked } from './pickedMedia';

export const VIDEO_MAX_LENGTH_IN_SECONDS = IS_ANDROID ? 60 : 180;

async function mayUse(source: MediaSource) {
  if (source.startsWith('take')) return (await Picker.requestCameraPermissionsAsync()).granted;
  // The system's own picker needs no permission, but for an iPhone's videos: there it would ask after the choice.
  if (!IS_IOS || source === 'choose photo') return true;
  return (await Picker.requestMediaLibraryPermissionsAsync()).granted;
}

/**
 * Lets the person take or choose one photo or video. Rejects when the camera or the file fails. Whoever names a purpose
 * finds by it what came after the app was ended meanwhile (`findLostMedia`).
 */
export async function pickMedia(source: MediaSource, purpose = ''): Promise<MediaChoice> {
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
  await setItem(PURPOSE, purpose);
  const result = await showSystemWindow(() => launch(options)).finally(() => removeItem(PURPOSE));
  return (await readPicked(result)) ?? 'cancelled';
}
