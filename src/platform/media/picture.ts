/** What every shared picture measures, whatever the device. */
export const PICTURE_PIXELS = { width: 1080, height: 1920 };

export type PictureFile = {
  /** Without its ending. */
  name: string;
  type: 'image/png' | 'image/jpeg';
  /** Lies on a new story, where its author can move it, instead of filling it. */
  isSticker?: boolean;
};

/** Where the picture went; a phone doesn't say whether somebody closed its list of ways without taking one. */
export type Sharing = 'offered' | 'downloaded' | 'cancelled';
