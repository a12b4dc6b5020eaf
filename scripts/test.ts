/*
 * Runs the code checks, the unit tests and the browser journeys one after another and prints how
 * each went. Whatever the tool, a part ends as an `Outcome`: `single` goes by the exit code alone,
 * while `unitTests` and `journeys` also read a JSON report from `dist`. The loop at the end adds
 * the outcomes up, keeps each part's time for the next run, and sets the exit code.
 */
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { relative, resolve } from 'node:path';
import { buildBrowserBundle } from './browserBundle.ts';
import { ensureChromium } from './chromium.ts';
import { codeChecks } from './codeChecks.ts';
import './noon.ts';
import { run } from './run.ts';

type Outcome = {
  ok: boolean;
  passed: number;
  /** The names of failed tests; none, if the part has no tests of its own or did not get as far. */
  failed: string[];
  /** What a person needs to mend them. */
  details: string;
};

const root = resolve(import.meta.dirname, '..');
const UNITS = 'dist/unit.json';
const JOURNEYS = 'dist/journeys.json';
/** How many seconds each part took the last time. */
const TIMES = 'dist/testTimes.json';

/**
 * The whole run counts as one test. A failure leaves `failed` empty, and the loop below then puts
 * the part's own name there.
 */
async function single(program: string, args: string[]): Promise<Outcome> {
  const { ok, output } = await run(program, args);
  return { ok, passed: ok ? 1 : 0, failed: [], details: output };
}

type UnitReport = {
  numPassedTests: number;
  testResults: {
    name: string;
    status: string;
    message: string;
    assertionResults: { status: string; fullName: string }[];
  }[];
};

/**
 * The time zone set by `noon.ts` reaches jest, because `run` passes `process.env` on to its child.
 */
async function unitTests(): Promise<Outcome> {
  // What tests write to the console helps whoever runs one of them. Here it would bury what has failed.
  const { ok, output } = await run('jest', ['--silent', '--json', '--outputFile', UNITS]);
  // Without a report there is nothing to count, so the raw output has to explain the failure.
  if (!existsSync(UNITS)) return { ok: false, passed: 0, failed: [], details: output };
  const { numPassedTests, testResults }: UnitReport = JSON.parse(readFileSync(UNITS, 'utf8'));
  const failed = testResults
    .filter(({ status }) => status === 'failed')
    .map(({ name, message, assertionResults }) => ({
      file: relative(root, name),
      message,
      tests: assertionResults.filter(({ status }) => status === 'failed'),
    }));
  // `ok` is jest's exit code, which can be bad though no file failed; `details` then falls back on
  // the output.
  return {
    ok,
    passed: numPassedTests,
    failed: failed.flatMap(({ file, tests }) =>
      // A file that cannot be loaded holds tests that nobody could count.
      tests.length > 0 ? tests.map(({ fullName }) => `${file}: ${fullName}`) : [file],
    ),
    details: failed.map(({ file, message }) => `${file}\n\n${message}`).join('\n') || output,
  };
}

type Suite = {
  suites?: Suite[];
  specs?: { title: string; file: string; line: number; ok: boolean }[];
};

/**
 * Suites nest to any depth: a suite's own specs come first, then those of the suites inside it.
 */
const journeysOf = ({ suites = [], specs = [] }: Suite): NonNullable<Suite['specs']> => [
  ...specs,
  ...suites.flatMap(journeysOf),
];

const nameOf = ({ file, line, title }: NonNullable<Suite['specs']>[number]) =>
  `e2e/${file}:${line}: ${title}`;

async function journeys(): Promise<Outcome> {
  ensureChromium();
  await buildBrowserBundle();
  const { ok, output } = await run('playwright', ['test']);
  if (!existsSync(JOURNEYS)) return { ok: false, passed: 0, failed: [], details: output };
  const report = JSON.parse(readFileSync(JOURNEYS, 'utf8'));
  const all = journeysOf(report);
  // If no numbered failure is found, `search` gives -1 and the slice starts at 0, which keeps the
  // whole output.
  return {
    ok,
    passed: report.stats.expected,
    failed: all.filter((journey) => !journey.ok).map(nameOf),
    // What has failed is numbered, below the list of all.
    details: output.slice(Math.max(0, output.search(/^ {2}1\) /m))),
  };
}

const parts: [name: string, test: () => Promise<Outcome>][] = [
  ...Object.entries(codeChecks).map(([name, [program, ...args]]): (typeof parts)[number] => [
    name,
    () => single(program, args),
  ]),
  ['unit tests', unitTests],
  ['journeys in the browser', journeys],
];

if (process.argv.includes('--native')) {
  const toAndroid = ['export', '--platform', 'android', '--output-dir', 'dist/android'];
  parts.push(
    ['Android bundle', () => single('expo', toAndroid)],
    ['native projects', () => single('node', ['scripts/checkNativeProjects.ts'])],
  );
}

console.log(
  'All tests take about four minutes on eight cores, most of it for the journeys in the browser.\n',
);
mkdirSync('dist', { recursive: true });
// A report from an earlier run would pass for this one's, if a tool ended before writing its own.
for (const report of [UNITS, JOURNEYS]) rmSync(report, { force: true });

/**
 * Seconds are rounded up, so 12.1 gives "13 s"; from 100 on it is the nearest minute, so 100 gives
 * "2 min".
 */
const inWords = (seconds: number) =>
  seconds < 100 ? `${Math.ceil(seconds)} s` : `${Math.round(seconds / 60)} min`;
const times: Record<string, number> = existsSync(TIMES) ? JSON.parse(readFileSync(TIMES, 'utf8')) : {};

let passed = 0;
const failed: string[] = [];
for (const [name, test] of parts) {
  const lastTime = name in times ? ` (${inWords(times[name])} last time)` : '';
  process.stdout.write(`${name}${lastTime} … `);
  const started = Date.now();
  // A part that throws, as when the bundle can't be built, counts as failed, and the parts after
  // it still run.
  const outcome = await test().catch(
    (error): Outcome => ({
      ok: false,
      passed: 0,
      failed: [],
      details: error instanceof Error ? error.message : String(error),
    }),
  );
  times[name] = (Date.now() - started) / 1000;
  const time = inWords(times[name]);
  const failedHere = outcome.failed.length > 0 ? outcome.failed : [name];
  passed += outcome.passed;
  if (outcome.ok) console.log(`${outcome.passed} passed (${time})`);
  else {
    failed.push(...failedHere);
    console.log(`${failedHere.length} FAILED, ${outcome.passed} passed (${time})\n\n${outcome.details}`);
  }
}

// Parts that were left out keep their earlier times, such as those that need `--native`.
writeFileSync(TIMES, JSON.stringify(times));
console.log(`\n${passed} passed, ${failed.length} failed`);
for (const name of failed) console.log(`  ${name}`);
process.exitCode = failed.length > 0 ? 1 : 0;
