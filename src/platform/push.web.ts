/**
 * Does nothing in a browser; the phones' version opts the device out.
 */
export function stopPush() {}
