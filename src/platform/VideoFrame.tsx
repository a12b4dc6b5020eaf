import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';

type VideoFrameProps = {
  /** The page of a player. */
  address: string;
  height: number;
};

/** A player's page that plays where it stands. */
export function VideoFrame({ address, height }: VideoFrameProps) {
  return (
    <WebView
      source={{
        uri: address,
        // Players refuse a page that does not say where they are shown.
        headers: { Referer: new URL(address).origin },
      }}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      mediaPlaybackRequiresUserAction={false}
      scrollEnabled={false}
      style={[styles.frame, { height }]}
    />
  );
}

const styles = StyleSheet.create({
  // Android's web views crash when they scroll in a list, unless they are drawn like this.
  frame: { flex: 0, opacity: 0.99 },
});
