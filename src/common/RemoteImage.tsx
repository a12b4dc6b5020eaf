import { Image, type ImageProps } from 'expo-image';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageCurrentlyUnavailable } from './art/ImageCurrentlyUnavailable';
import { COLORS } from './theme';

type RemoteImageProps = Omit<ImageProps, 'source'> & { url?: string | null };

/** Secure or local addresses only; a picture just picked in the browser is a "blob:". */
export const checkValidUrl = (url: string) => /https:\/\/|file:\/\/|^blob:/.test(url);

/** A picture from the server. One that says something beyond the text around it gets an `alt`. */
export const RemoteImage = memo(function RemoteImage({ url, alt = '', ...props }: RemoteImageProps) {
  if (url && checkValidUrl(url)) {
    // The browser's image takes its `alt` from this property only.
    return <Image {...props} accessibilityLabel={alt} source={{ uri: url }} />;
  }
  return (
    <View
      role={alt ? 'img' : undefined}
      aria-label={alt || undefined}
      testID={props.testID}
      style={[styles.unavailable, props.style]}
    >
      <ImageCurrentlyUnavailable />
    </View>
  );
});

const styles = StyleSheet.create({
  unavailable: { backgroundColor: COLORS.BACKGROUND_GRAY, overflow: 'hidden' },
});
