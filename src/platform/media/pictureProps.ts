import type { ImageStyle, StyleProp } from 'react-native';

export type PictureProps = {
  url: string;
  alt: string;
  onError: () => void;
  testID?: string;
  style?: StyleProp<ImageStyle>;
};
