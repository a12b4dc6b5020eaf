import { WebView } from 'react-native-webview';

/** A page of the web in place of a screen. */
export const WebPage = ({ address, title }: { address: string; title: string }) => (
  <WebView aria-label={title} source={{ uri: address }} style={{ flex: 1 }} />
);
