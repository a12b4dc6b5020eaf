import type { ImageStyle, StyleProp } from 'react-native';

export type PictureProps = {
  url: string;
  alt: string;
  onError: () => void;
  onLoad?: () => void;
  /** Shown whole, with room beside it, instead of filling its frame. */
  isWhole?: boolean;
  testID?: string;
  style?: StyleProp<ImageStyle>;
};
