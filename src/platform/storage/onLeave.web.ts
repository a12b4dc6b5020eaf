export function onLeave(listener: () => void) {
  const onVisibilityChange = () => {
    if (document.visibilityState === 'hidden') listener();
  };
  // Not every browser reports both when a page is closed or reloaded.
  addEventListener('pagehide', listener);
  document.addEventListener('visibilitychange', onVisibilityChange);
  return () => {
    removeEventListener('pagehide', listener);
    document.removeEventListener('visibilitychange', onVisibilityChange);
  };
}
