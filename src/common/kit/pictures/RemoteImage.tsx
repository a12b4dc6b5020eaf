import { memo, use, useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { ImageCurrentlyUnavailable } from '@/common/kit/art/ImageCurrentlyUnavailable';
import { COLORS } from '@/common/kit/look/theme';
import { OnlineContext } from '@/common/OnlineContext';
import { Picture } from '@/platform/media/Picture';

type RemoteImageProps = {
  url?: string | null;
  /** What it says beyond the text around it. */
  alt?: string;
  testID?: string;
  onLoad?: () => void;
  /** Shown whole, with room beside it, instead of filling its frame. */
  isWhole?: boolean;
  style?: StyleProp<ImageStyle>;
  /** Drawn when there is no `url`. A picture that cannot be shown is replaced by a crossed-out frame instead. */
  standIn?: React.ReactElement;
};

/** Secure or local addresses only; a picture just picked in the browser is a "blob:". */
const checkValidUrl = (url: string) => /https:\/\/|file:\/\/|^blob:/.test(url);

/** A picture from the server. */
export const RemoteImage = memo(function RemoteImage({ url, standIn, alt = '', ...props }: RemoteImageProps) {
  const { online } = use(OnlineContext);
  const [failure, setFailure] = useState<{ url: string; online: boolean }>();
  // A picture that failed without a signal is tried again when the signal is back.
  const hasFailed = failure?.url === url && failure?.online === online;
  if (url && !hasFailed && checkValidUrl(url)) {
    return <Picture {...props} url={url} alt={alt} onError={() => setFailure({ url, online })} />;
  }
  return (
    <View
      role={alt ? 'img' : undefined}
      aria-label={alt || undefined}
      testID={props.testID}
      style={[styles.unavailable, props.style]}
    >
      {url || !standIn ? <ImageCurrentlyUnavailable /> : standIn}
    </View>
  );
});

const styles = StyleSheet.create({
  unavailable: { backgroundColor: COLORS.BACKGROUND_GRAY, overflow: 'hidden' },
});
