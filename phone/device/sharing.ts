import { PixelRatio, Platform } from 'react-native';

type Options = { width: number; height: number; format: string; fileName: string };

/** The phone's ways to make a picture of a view and to hand it to another app. */
export const sharing = {
  canMakePictures: true,
  hasStories: false,
  /** The app for stories is there, but refuses them. */
  takesStories: true,
  /** What becomes of the system's own list. */
  sheetEnd: 'chosen' as 'chosen' | 'closed' | 'failed',
  /** What was handed over, and to whom. */
  shared: [] as string[],

  viewShot: {
    async captureRef(_view: number, { width, height, format, fileName }: Options) {
      if (!sharing.canMakePictures) throw new Error('Failed to capture view snapshot');
      // On an iPhone the size is given in points, not in pixels.
      const unit = Platform.OS === 'ios' ? PixelRatio.get() : 1;
      return `/pictures/${width * unit}x${height * unit}/${fileName}.${format}`;
    },
  },

  /** The system's own list. It says nothing of whether somebody has chosen from it. */
  sheet: {
    isAvailableAsync: async () => true,
    async shareAsync(uri: string) {
      if (sharing.sheetEnd === 'failed') throw new Error('Failed to share the file');
      sharing.shared.push(sharing.sheetEnd === 'chosen' ? `sheet: ${uri}` : 'nothing');
    },
  },

  /** What the package of the builds for the stores shows to the app. */
  Share: {
    Social: { INSTAGRAM_STORIES: 'stories' },
    isPackageInstalled: async () => ({ isInstalled: sharing.hasStories }),
    async shareSingle({ social, stickerImage }: { social: string; stickerImage?: string }) {
      if (!sharing.takesStories) throw new Error('No Activity found to handle Intent');
      sharing.shared.push(`sticker in ${social}: ${stickerImage}`);
    },
  },
};
