// @ts-expect-error: the browser's renderer comes without types.
import { createPortal } from 'react-dom';

/** A message that shows whatever is open. Like windows, it is added to the page after the app, so that it lies in front. */
export const NoticeLayer = ({ children }: { children: React.ReactNode }) =>
  createPortal(
    // Without a height it takes no touch beside what it holds.
    <div style={{ position: 'fixed', top: 0, left: 0, right: 0, zIndex: 10_000 }}>{children}</div>,
    document.body,
  );
