import { useBusy } from '@/common/useBusy';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { upload } from '@/core/server/upload';
import { getAuthState } from '@/core/user/authStore';
import { profilePictureUpdated } from '@/core/user/user';
import { isAndroidDeviceLowMemory } from '@/platform/media/lowMemory';
import { pickMedia } from '@/platform/media/pickMedia';
import { showAlert } from '@/platform/windows/dialog';

const warnOfLowMemory = () =>
  new Promise<void>((resolve) =>
    showAlert('Whoops', 'Device not supported for media upload', [{ text: 'Ok', onPress: resolve }], {
      cancelable: false,
    }),
  );

/** Lets the person choose a picture of themselves. It shows at once, and the former one again if it can't be stored. */
export function useProfilePhoto(onStored?: () => void) {
  const dispatch = useAppDispatch();
  const { id, profileThumb: former = '' } = useAppSelector((state) => state.user);
  const { isBusy, run } = useBusy();

  async function choose() {
    // Not asked without need: a browser opens its files only in the tap itself.
    if (isAndroidDeviceLowMemory()) await warnOfLowMemory();
    const photo = await pickMedia('choose photo').catch(() => 'unreadable' as const);
    if (photo === 'cancelled' || photo === 'not allowed') return;
    if (photo === 'unreadable') {
      showAlert('Image Failed to Upload', 'This picture can’t be read. Please choose another one.');
      return;
    }
    dispatch(profilePictureUpdated(photo.uri));
    const { data, error } = await upload(`v5/users/${id}/profileImage`, photo);
    // Somebody else may have signed in meanwhile.
    if (getAuthState().session?.id !== id) return;
    dispatch(profilePictureUpdated(data ? (data.thumbFullPath ?? data.fullPath) : former));
    if (data) onStored?.();
    else if (error.reason !== 'signedOut') {
      showAlert(
        'Image Failed to Upload',
        'Something went wrong. Check your internet connection or reduce file size, and try again.',
      );
    }
  }

  return { isUploading: isBusy, choosePhoto: () => run(choose) };
}
