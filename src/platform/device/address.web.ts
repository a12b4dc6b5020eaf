/** What a link was about may be a secret: it stays neither in sight nor in the browser's history. */
export function clearAddress() {
  if (location.hash) history.replaceState(history.state, '', location.pathname + location.search);
}

/** A link to another place in the app that is open in this tab loads no new page. */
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
