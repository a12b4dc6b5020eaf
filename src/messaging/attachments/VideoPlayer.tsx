import type { StyleProp, ViewStyle } from 'react-native';

type VideoPlayerProps = {
  url: string;
  /** At first; then the person decides. */
  isPaused?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Plays a video of a message. Heavy: a list shows a still until somebody wants to see it. */
export function VideoPlayer(_: VideoPlayerProps) {
  return null;
}
