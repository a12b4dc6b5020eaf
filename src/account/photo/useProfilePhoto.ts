import { useNavigation } from '@react-navigation/native';
import { useBusy } from '@/common/useBusy';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { getUserInfo } from '@/core/server/api';
import { upload } from '@/core/server/upload';
import { getAuthState } from '@/core/user/authStore';
import { profilePictureUpdated } from '@/core/user/user';
import { isAndroidDeviceLowMemory } from '@/platform/media/lowMemory';
import type { Media } from '@/platform/media/media';
import { pickMedia } from '@/platform/media/pickMedia';
import { showAlert } from '@/platform/windows/dialog';

const warnOfLowMemory = () =>
  new Promise<void>((resolve) =>
    showAlert('Whoops', 'Device not supported for media upload', [{ text: 'Ok', onPress: resolve }], {
      cancelable: false,
    }),
  );

/**
 * The upload that is under way, also after its screen was left. `former` is the picture that the server has until it ends.
 */
let underWay: Replacement | undefined;

type Replacement = { userId?: number; former: string; ending: AbortController };

/**
 * Sends a picture, and answers the address of the one that the server has then. After a failure it asks for that: the
 * picture may have arrived, and only the answer was lost.
 */
async function replacePicture(photo: Media, { userId, former, ending }: Replacement) {
  const { data } = await upload(`v5/users/${userId}/profileImage`, photo, { signal: ending.signal });
  if (data) return data.thumbFullPath ?? data.fullPath;
  const { data: account } = await getUserInfo();
  return account?.image_avatar?.thumb_full_path ?? former;
}

const FAILED = 'Image Failed to Upload';
const WHAT_TO_DO = 'Something went wrong. Check your internet connection or reduce file size, and try again.';

/** Lets the person choose a picture of themselves. It shows at once, and the former one again if it can't be stored. */
export function useProfilePhoto(onStored?: () => void) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { id, profileThumb = '' } = useAppSelector((state) => state.user);
  const { isBusy, run } = useBusy();

  async function choose() {
    // Nothing is awaited without need: a browser opens its choice of files only in the course of the tap itself.
    if (isAndroidDeviceLowMemory()) await warnOfLowMemory();
    const photo = await pickMedia('choose photo').catch(() => 'unreadable' as const);
    if (photo === 'unreadable') {
      showAlert(FAILED, 'This picture can’t be read. Please choose another one.');
      return;
    }
    if (photo === 'cancelled' || 'forbidden' in photo) return;
    // An earlier upload is ended: the picture that was chosen last counts, whichever would arrive first.
    const earlier = underWay?.userId === id ? underWay : undefined;
    earlier?.ending.abort();
    const own = { userId: id, former: earlier?.former ?? profileThumb, ending: new AbortController() };
    underWay = own;
    dispatch(profilePictureUpdated(photo.uri));
    const picture = await replacePicture(photo, own);
    if (underWay !== own) return;
    underWay = undefined;
    // Somebody else may have signed in meanwhile.
    if (getAuthState().session?.id !== id) return;
    dispatch(profilePictureUpdated(picture));
    if (picture !== own.former) onStored?.();
    else if (navigation.isFocused()) showAlert(FAILED, WHAT_TO_DO);
    // Whoever has gone on to another screen gets a notice there, not a dialog over it.
    else dispatch(setFeedback(FAILED, WHAT_TO_DO, FEEDBACK_TYPES.ERROR));
  }

  return { isUploading: isBusy, choosePhoto: () => run(choose) };
}
