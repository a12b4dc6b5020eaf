import { Linking } from 'react-native';
import { IS_IOS } from '@/platform/device/flags';

type Share = {
  Social: { INSTAGRAM_STORIES: string };
  isPackageInstalled: (name: string) => Promise<{ isInstalled: boolean }>;
  shareSingle: (picture: {
    social: string;
    appId: string;
    backgroundImage?: string;
    stickerImage?: string;
    backgroundTopColor: string;
    backgroundBottomColor: string;
    attributionURL?: string;
  }) => Promise<unknown>;
};

const appId = process.env.EXPO_PUBLIC_STORIES_APP_ID;

let share: Share | undefined;
try {
  // Only builds for the stores have this package. Without the id the other app shows people an error.
  if (appId) share = require('react-native-share').default;
} catch {}

const isInstalled = async (service: Share) =>
  IS_IOS
    ? Linking.canOpenURL('instagram-stories://share')
    : (await service.isPackageInstalled('com.instagram.android')).isInstalled;

/** Opens a picture as a new story, and answers whether this build and this phone can. */
export async function shareAsStory(uri: string, isSticker: boolean) {
  if (!share || !appId || !(await isInstalled(share))) return false;
  try {
    await share.shareSingle({
      social: share.Social.INSTAGRAM_STORIES,
      appId,
      [isSticker ? 'stickerImage' : 'backgroundImage']: uri,
      backgroundTopColor: '#000000',
      backgroundBottomColor: '#000000',
      attributionURL: process.env.EXPO_PUBLIC_STORIES_LINK,
    });
    return true;
  } catch {
    // That app is there, but takes no stories.
    return false;
  }
}
