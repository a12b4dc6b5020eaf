export function onLeave(listener: () => void) {
  const listening = new AbortController();
  const { signal } = listening;
  // Not every browser reports both when a page is closed or reloaded.
  addEventListener('pagehide', listener, { signal });
  document.addEventListener(
    'visibilitychange',
    () => {
      if (document.visibilityState === 'hidden') listener();
    },
    { signal },
  );
  return () => listening.abort();
}
