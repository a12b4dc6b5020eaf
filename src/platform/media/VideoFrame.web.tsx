type VideoFrameProps = { address: string; site: string; height: number };

/** A player's page that plays where it stands. */
export const VideoFrame = ({ address, height }: VideoFrameProps) => (
  <iframe
    title="Video"
    src={address}
    allow="autoplay; encrypted-media; fullscreen; picture-in-picture"
    // In a dark app the browser puts white behind a page that knows of no theme. Players are black before they play.
    style={{ width: '100%', height, border: 0, background: '#000', colorScheme: 'light' }}
  />
);
