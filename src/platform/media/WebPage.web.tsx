/** A page of the web in place of a screen. */
export const WebPage = ({ address, title }: { address: string; title: string }) => (
  <iframe title={title} src={address} sandbox="allow-popups" style={{ flex: 1, width: '100%', border: 0 }} />
);
