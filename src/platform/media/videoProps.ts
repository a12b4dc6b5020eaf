/*
 * Types what a video player takes; in browsers `onError` may get an empty message.
 */
import type { StyleProp, ViewStyle } from 'react-native';

export type VideoProps = {
  url: string;
  isPaused: boolean;
  onError: (message: string) => void;
  style?: StyleProp<ViewStyle>;
};
