import { useLayoutEffect } from 'react';
import { setNotice, useNoticeIn } from './notice';

/**
 * Around a message that shows whatever is open, and is in nobody's way. A window of its own would take every touch, so
 * the topmost one draws it.
 */
export function NoticeLayer({ children }: { children: React.ReactNode }) {
  useLayoutEffect(() => setNotice(children), [children]);
  useLayoutEffect(() => () => setNotice(null), []);
  return useNoticeIn(undefined);
}
