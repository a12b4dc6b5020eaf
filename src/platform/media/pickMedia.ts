import * as Picker from 'expo-image-picker';
import { IS_ANDROID, IS_IOS } from '@/platform/device/flags';
import { removeItem, setItem } from '@/platform/storage/storage';
import { showSystemWindow } from '@/platform/windows/windows';
import type { Forbidden, MediaChoice, MediaSource } from './media';
import { PURPOSE, readPicked } from './pickedMedia';

export const VIDEO_MAX_LENGTH_IN_SECONDS = IS_ANDROID ? 60 : 180;

async function askPermission(source: MediaSource): Promise<Forbidden | undefined> {
  if (source.startsWith('take')) {
    return (await Picker.requestCameraPermissionsAsync()).granted ? undefined : { forbidden: 'camera' };
  }
  // The system's own picker needs no permission, but for an iPhone's videos: there it would ask after the choice.
  if (!IS_IOS || source === 'choose photo') return undefined;
  return (await Picker.requestMediaLibraryPermissionsAsync()).granted ? undefined : { forbidden: 'photos' };
}

/** Up to Android 9 the camera asks for the storage, too, as it opens. */
function readRefusal(error: { code?: string }): Forbidden {
  if (error.code === 'ERR_USER_REJECTED_PERMISSIONS') return { forbidden: 'storage' };
  throw error;
}

/**
 * Lets the person take or choose one photo or video. Rejects when the camera or the file fails. Android may end the app
 * meanwhile: after the next start `findLostMedia` hands out the result to whoever asks for the same purpose.
 */
export async function pickMedia(source: MediaSource, purpose = ''): Promise<MediaChoice> {
  const forbidden = await askPermission(source);
  if (forbidden) return forbidden;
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
  const result = await showSystemWindow(() => launch(options))
    .catch(readRefusal)
    .finally(() => removeItem(PURPOSE));
  return 'forbidden' in result ? result : ((await readPicked(result)) ?? 'cancelled');
}
