// @ts-expect-error: only the browser's toolkit has it.
import { unstable_createElement as createElement, StyleSheet } from 'react-native';
import type { VideoProps } from './videoProps';

/** A video file with the browser's own controls. With these it can also fill the whole screen. */
export const Video = ({ url, isPaused, onError, style }: VideoProps) =>
  createElement('video', {
    src: url,
    controls: true,
    playsInline: true,
    autoPlay: !isPaused,
    preload: 'metadata',
    'aria-label': 'Video',
    onError: ({ currentTarget }: React.SyntheticEvent<HTMLVideoElement>) =>
      onError(currentTarget.error?.message ?? ''),
    style: [styles.video, style],
  });

const styles = StyleSheet.create({ video: { width: '100%', height: '100%', objectFit: 'contain' } });
