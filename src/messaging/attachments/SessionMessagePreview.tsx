import type { SessionPreviewData } from '../messageBody';

/** The session that goes with the message that is being written. */
export function SessionMessagePreview(_: { metadata: SessionPreviewData; onRemove: () => void }) {
  return null;
}
