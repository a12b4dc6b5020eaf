export function onLeave(listener: () => void) {
  // Not every browser reports both when a page is closed or reloaded.
  addEventListener('pagehide', listener);
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden') listener();
  });
}
