/** Where the device is, as a part of an address: the server's "today" goes by it. To ask takes a browser as long as to draw a card. */
export const tzName = () => `tzName=${encodeURIComponent(Intl.DateTimeFormat().resolvedOptions().timeZone)}`;
