/**
 * Makes the clips of the workout timers: `node scripts/makeSounds.ts`. It needs Debian's packages festival,
 * festvox-us-slt-hts, sox and ffmpeg; the app needs only the clips.
 */
import { execFileSync, spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

const folder = resolve(import.meta.dirname, '../assets/sounds');
const work = mkdtempSync(join(tmpdir(), 'sounds-'));
const RATE = ['-r', '32000', '-c', '1', '-b', '16'];
/** Of every clip that is heard, measured as the mean over its length, in decibels. */
const LOUDNESS = -18;

const sox = (...args: string[]) => execFileSync('sox', args, { stdio: ['ignore', 'ignore', 'inherit'] });
const wav = (name: string) => join(work, `${name}.wav`);

function loudnessOf(file: string) {
  const { stderr } = spawnSync('sox', [file, '-n', 'stats'], { encoding: 'utf8' });
  return Number(stderr.match(/RMS lev dB\s+(\S+)/)?.[1]);
}

/**
 * Brings a clip to the common loudness. The limiter, which spares its peaks, makes it a little quieter: so it is done twice.
 */
function level(from: string, to: string) {
  const limited = `${from}-limited.wav`;
  sox(from, limited, 'gain', '-l', String(LOUDNESS - loudnessOf(from)));
  sox(limited, to, 'gain', String(LOUDNESS - loudnessOf(limited)));
}

/** A word without the silence around it, so that it is heard as soon as it is played. */
function speak(name: string, text: string) {
  const spoken = wav(`${name}-spoken`);
  execFileSync('text2wave', ['-eval', '(voice_cmu_us_slt_arctic_hts)', '-o', spoken], { input: text });
  const trimmed = wav(`${name}-trimmed`);
  // Low enough for the soft start of "three".
  const trim = ['silence', '1', '0.01', '0.15%'];
  const shape = ['highpass', '90', 'tempo', '-s', '0.85'];
  sox(spoken, ...RATE, trimmed, ...shape, ...trim, 'reverse', ...trim, 'fade', '0.03', 'reverse');
  level(trimmed, wav(name));
}

function tone(name: string, seconds: number, frequency: number) {
  const raw = wav(`${name}-raw`);
  const end = String(Math.min(0.08, seconds / 2));
  sox(
    '-n',
    ...RATE,
    raw,
    'synth',
    String(seconds),
    'sine',
    String(frequency),
    'fade',
    '0.004',
    String(seconds),
    end,
  );
  level(raw, wav(name));
}

const silence = (name: string, seconds: number) =>
  sox('-n', ...RATE, wav(name), 'trim', '0', String(seconds));

/** Puts clips one over the other, each at its second. */
function compose(name: string, parts: [second: number, part: string][]) {
  const placed = parts.map(([second, part], index) => {
    const file = wav(`${name}-${index}`);
    sox(wav(part), file, 'pad', String(second));
    return file;
  });
  sox('-m', ...placed.flatMap((file) => ['-v', '1', file]), wav(name), 'gain', '-l', '0');
}

const WORDS: Record<string, string> = {
  'Kolvi-Three': 'Three.',
  'Kolvi-Two': 'Two.',
  'Kolvi-One': 'One.',
  'Kolvi-Go': 'Go!',
  'Kolvi-HalfwayThere': 'Halfway there.',
  'Kolvi-TenSeconds': 'Ten seconds.',
  'Kolvi-Rest': 'Rest.',
  'Kolvi-NextRound': 'Next round.',
  'Kolvi-FinalRound': 'Final round.',
};
for (let round = 1; round <= 30; round += 1) {
  WORDS[`Kolvi-Round-${String(round).padStart(2, '0')}`] = `Round ${round}.`;
}
for (const [name, text] of Object.entries(WORDS)) speak(name, text);

tone('ShortTone', 0.18, 880);
tone('LongTone', 0.7, 880);
tone('High', 0.9, 1318.5);
tone('Low', 0.9, 1046.5);
compose('Chime', [
  [0, 'High'],
  [0.28, 'Low'],
]);
silence('Kolvi-Silence', 0.5);
silence('Kolvi-LongSilence', 1);

// Both are started a little over three seconds ahead: the last sound falls on the second.
const LEAD = 0.1;
compose(
  'Kolvi-CountdownBeeps',
  [0, 1, 2].map((second) => [LEAD + second, 'ShortTone']),
);
compose(
  'Kolvi-CountdownGo',
  ['Three', 'Two', 'One', 'Go'].map((word, second) => [LEAD + second, `Kolvi-${word}`]),
);

mkdirSync(folder, { recursive: true });
const clips = [
  ...Object.keys(WORDS),
  ...['ShortTone', 'LongTone', 'Chime'],
  ...['Silence', 'LongSilence', 'CountdownBeeps', 'CountdownGo'].map((name) => `Kolvi-${name}`),
];
for (const name of clips) {
  const quality = ['-codec:a', 'libmp3lame', '-b:a', '48k', '-map_metadata', '-1'];
  execFileSync('ffmpeg', [
    '-loglevel',
    'error',
    '-y',
    '-i',
    wav(name),
    ...quality,
    join(folder, `${name}.mp3`),
  ]);
}
rmSync(work, { recursive: true });
console.log(`${clips.length} clips in ${folder}`);
