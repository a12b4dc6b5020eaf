export function setUser(_user?: { id: number; email?: string }) {}

export function recordError(_error: Error) {}
