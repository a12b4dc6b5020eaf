/** Removes what follows the # of the address: a link may hold a secret there, which must not stay in the history. */
export function clearAddress() {
  if (location.hash) history.replaceState(history.state, '', location.pathname + location.search);
}

/** Reports links that are opened in the app's own tab: they differ behind the # only, so the browser loads no new page. */
export function onAddressChange(listener: (address: string) => void) {
  const read = () => {
    if (!location.hash) return;
    const { href } = location;
    clearAddress();
    listener(href);
  };
  addEventListener('hashchange', read);
  return () => removeEventListener('hashchange', read);
}
