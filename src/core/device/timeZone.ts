/**
 * The device's time zone as a part of an address: the server works out "today" by it. Not for use while drawing: a browser
 * takes as long to answer this as to draw a card.
 */
export const tzName = () => `tzName=${encodeURIComponent(Intl.DateTimeFormat().resolvedOptions().timeZone)}`;
