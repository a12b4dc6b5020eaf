/** Browsers let the clocks of a hidden page tick once a second or minute, but not those of a worker. */
export function keepTicking(tick: () => void, everyMs: number, _mayUseService: boolean) {
  const script = URL.createObjectURL(new Blob([`setInterval(() => postMessage(0), ${everyMs})`]));
  const worker = new Worker(script);
  URL.revokeObjectURL(script);
  worker.onmessage = tick;
  return () => worker.terminate();
}
