// @ts-expect-error: only the browser's toolkit has it.
import { unstable_createElement as createElement, StyleSheet } from 'react-native';
import type { PictureProps } from './pictureProps';

/** The browser keeps pictures by itself. Lists show dozens, so each is one plain element. */
export const Picture = ({ url, isWhole, style, ...props }: PictureProps) =>
  createElement('img', {
    ...props,
    src: url,
    loading: 'lazy',
    draggable: false,
    style: [styles.picture, isWhole && styles.whole, style],
  });

const styles = StyleSheet.create({
  // Browsers draw no border, however wide, without a `borderStyle`. The toolkit sets it for its own views only.
  picture: {
    flexShrink: 0,
    boxSizing: 'border-box',
    borderWidth: 0,
    borderStyle: 'solid',
    objectFit: 'cover',
  },
  whole: { objectFit: 'contain' },
});
