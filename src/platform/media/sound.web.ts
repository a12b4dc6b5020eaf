/** A sound file of the app, as the bundler names it. */
export type Clip = string;

const files = new Map<Clip, ArrayBuffer>();
let context: AudioContext | undefined;

/** Fetches those that are not here yet, so that none is missing when there is no signal. */
export function loadClips(clips: Clip[]) {
  const loadLater = (clip: Clip) => addEventListener('online', () => loadClips([clip]), { once: true });
  for (const clip of clips) if (!files.has(clip)) load(clip).catch(() => loadLater(clip));
}

async function load(clip: Clip) {
  const reply = await fetch(clip, { priority: 'low' });
  if (reply.ok) files.set(clip, await reply.arrayBuffer());
}

/** Called in a tap: before the first one browsers allow no sound. If one refuses all the same, timers run on in silence. */
export function unlockSound() {
  context ??= new AudioContext();
  context.resume().catch(() => {});
}

export async function playClip(clip: Clip) {
  const file = files.get(clip);
  // While a context waits for its permission it collects sounds, and would play all of them at once when that comes.
  if (!file || context?.state !== 'running') return;
  // Decoding empties the buffer that it is given, so it gets a copy.
  const buffer = await context.decodeAudioData(file.slice(0));
  const source = new AudioBufferSourceNode(context, { buffer });
  source.connect(context.destination);
  source.start();
}
