import { Image } from 'expo-image';
import type { PictureProps } from './pictureProps';

/** A picture that is loaded once and kept. It fills its frame. */
export const Picture = ({ url, alt, isWhole = false, ...props }: PictureProps) => (
  <Image
    {...props}
    source={{ uri: url }}
    accessibilityLabel={alt}
    contentFit={isWhole ? 'contain' : 'cover'}
  />
);
