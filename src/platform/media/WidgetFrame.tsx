import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';

type WidgetFrameProps = {
  /** A whole page. It answers by `answer('…')`. */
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
    // Frames within the page can speak, too.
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
