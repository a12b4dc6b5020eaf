import { bundleId } from './device';
import { IS_ANDROID, IS_IOS } from './flags';

const appleId = process.env.EXPO_PUBLIC_APP_STORE_ID;

/** Where people rate the app, if this device has a store that knows it. */
export const ratingPage =
  (IS_ANDROID &&
    bundleId &&
    `https://play.google.com/store/apps/details?id=${bundleId}&showAllReviews=true`) ||
  (IS_IOS && appleId && `https://apps.apple.com/app/id${appleId}?action=write-review`) ||
  undefined;
