/** Calls back again and again, also while the app is behind others; returns how to stop. */
export function keepTicking(tick: () => void, everyMs: number) {
  const ticking = setInterval(tick, everyMs);
  return () => clearInterval(ticking);
}
