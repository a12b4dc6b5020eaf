import type { AttachedMedia } from './useMedia';

/** The photo, video or GIF in the composer, how far its upload is, and why it failed. Fills the frame it stands in. */
export function MediaPreview(_: { media: AttachedMedia; retry: () => void }) {
  return null;
}
