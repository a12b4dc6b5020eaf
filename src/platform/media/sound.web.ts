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

/** Browsers allow sound from a tap on. Without it they stay silent, and all else goes on. */
export function unlockSound() {
  context ??= new AudioContext();
  context.resume().catch(() => {});
}

export async function playClip(clip: Clip) {
  const file = files.get(clip);
  // A context that waits for its permission would play all at once when it comes.
  if (!file || context?.state !== 'running') return;
  // It takes away the file that it is given.
  const buffer = await context.decodeAudioData(file.slice(0));
  const source = new AudioBufferSourceNode(context, { buffer });
  source.connect(context.destination);
  source.start();
}
