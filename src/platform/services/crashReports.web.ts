/**
 * Does nothing in browsers: neither the id nor the email goes anywhere.
 */
export function setUser(_user?: { id: number; email?: string }) {}
