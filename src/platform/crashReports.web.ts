/**
 * In a browser these calls do nothing: whatever they get is dropped.
 */
export function setUserId(_userId: string) {}

export function setAttributes(_attributes: Record<string, string>) {}

export function recordError(_error: Error) {}
