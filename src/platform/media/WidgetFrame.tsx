import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';

type WidgetFrameProps = {
  /** The HTML of a whole page. By calling `answer('…')` it hands a text to `onAnswer`. */
  html: string;
  /** The address that the page says it comes from. */
  site: string;
  title: string;
  height: number;
  onAnswer: (text: string) => void;
};

const ANSWER = '<script>const answer = (text) => window.ReactNativeWebView.postMessage(text);</script>';

/** Somebody else's widget within a screen of ours. */
export const WidgetFrame = ({ html, site, title, height, onAnswer }: WidgetFrameProps) => (
  <WebView
    aria-label={title}
    source={{ html: ANSWER + html, baseUrl: site }}
    originWhitelist={['*']}
    javaScriptEnabled
    domStorageEnabled
    // Only the page itself is heard: frames of others within it can send messages, too.
    onMessage={({ nativeEvent: { url, data } }) => {
      if (new URL(url).origin === new URL(site).origin) onAnswer(data);
    }}
    style={[styles.frame, { height }]}
  />
);

const styles = StyleSheet.create({
  // Android's web views crash when they scroll along, unless they are drawn like this.
  frame: { flex: 0, opacity: 0.99, backgroundColor: 'transparent' },
});
