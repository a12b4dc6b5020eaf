import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { openLink } from '@/platform/device/links';

type VideoFrameProps = {
  /** The page of a player. */
  address: string;
  /** The address of the site that shows the player: players refuse to play for a page that does not name its own. */
  site: string;
  height: number;
};

/** A player's page that plays where it stands. */
export function VideoFrame({ address, site, height }: VideoFrameProps) {
  return (
    <WebView
      source={{ uri: address, headers: { Referer: site } }}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      mediaPlaybackRequiresUserAction={false}
      scrollEnabled={false}
      // Links of the player open outside the app: on iPhones their page would take the player's place.
      onOpenWindow={({ nativeEvent }) => openLink(nativeEvent.targetUrl)}
      style={[styles.frame, { height }]}
    />
  );
}

const styles = StyleSheet.create({
  // Android's web views crash when they scroll in a list, unless they are drawn like this.
  frame: { flex: 0, opacity: 0.99 },
});
