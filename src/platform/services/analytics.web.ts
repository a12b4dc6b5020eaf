/**
 * Drops the event in browsers, and still returns a promise to await.
 */
export async function logEvent(_name: string, _properties: object) {}
