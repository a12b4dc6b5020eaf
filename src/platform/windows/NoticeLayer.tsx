import { useLayoutEffect } from 'react';
import { setNotice, useNoticeIn } from './notice';

/**
 * Around a message that shows whatever is open, and is in nobody's way. In a window of its own it would take every touch, so
 * the topmost window that is open draws it.
 */
export function NoticeLayer({ children }: { children: React.ReactNode }) {
  useLayoutEffect(() => setNotice(children), [children]);
  useLayoutEffect(() => () => setNotice(null), []);
  return useNoticeIn(undefined);
}
