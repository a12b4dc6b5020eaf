// @ts-expect-error: the browser's renderer comes without types.
import { createPortal } from 'react-dom';

/** Windows stand on the page behind the app, and so in front of it: a message for all to see stands there, too. */
export const NoticeLayer = ({ children }: { children: React.ReactNode }) =>
  createPortal(
    // Without a height it takes no touch beside what it holds.
    <div style={{ position: 'fixed', top: 0, left: 0, right: 0, zIndex: 10_000 }}>{children}</div>,
    document.body,
  );
