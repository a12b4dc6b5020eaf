import { Image, type ImageProps } from 'expo-image';
import { memo, use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageCurrentlyUnavailable } from '@/common/kit/art/ImageCurrentlyUnavailable';
import { COLORS } from '@/common/kit/look/theme';
import { OnlineContext } from '@/common/OnlineContext';

type RemoteImageProps = Omit<ImageProps, 'source'> & {
  url?: string | null;
  /** Drawn where there is no picture, unlike for one that cannot be shown. */
  standIn?: React.ReactElement;
};

/** Secure or local addresses only; a picture just picked in the browser is a "blob:". */
const checkValidUrl = (url: string) => /https:\/\/|file:\/\/|^blob:/.test(url);

/** A picture from the server. One that says something beyond the text around it gets an `alt`. */
export const RemoteImage = memo(function RemoteImage({ url, standIn, alt = '', ...props }: RemoteImageProps) {
  const { online } = use(OnlineContext);
  const [failure, setFailure] = useState<{ url: string; online: boolean }>();
  // One that failed without a signal is tried again with it.
  const hasFailed = failure?.url === url && failure?.online === online;
  if (url && !hasFailed && checkValidUrl(url)) {
    return (
      <Image
        {...props}
        // The browser's image takes its `alt` from this property only.
        accessibilityLabel={alt}
        source={{ uri: url }}
        onError={() => setFailure({ url, online })}
      />
    );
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
