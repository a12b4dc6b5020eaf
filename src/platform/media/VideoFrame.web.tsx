type VideoFrameProps = { address: string; site: string; height: number };

/** A player's page that plays where it stands. */
export const VideoFrame = ({ address, height }: VideoFrameProps) => (
  <iframe
    title="Video"
    src={address}
    allow="autoplay; encrypted-media; fullscreen; picture-in-picture"
    style={{ width: '100%', height, border: 0 }}
  />
);
