import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { buildBrowserBundle } from './browserBundle.ts';
import { ensureChromium } from './chromium.ts';
import { run } from './run.ts';

type Counts = { passed: number; failed: number };

// A check that counts no tests of its own is one test.
const single = async (program: string, args: string[]): Promise<Counts> => {
  const { ok, output } = await run(program, args);
  if (!ok) console.log(output);
  return { passed: ok ? 1 : 0, failed: ok ? 0 : 1 };
};

async function unitTests(): Promise<Counts> {
  const report = 'dist/unit.json';
  const { ok, output } = await run('jest', ['--json', '--outputFile', report]);
  if (!ok) console.log(output);
  const result = JSON.parse(readFileSync(report, 'utf8'));
  return {
    passed: result.numPassedTests,
    // A file that cannot be loaded holds tests that nobody could count.
    failed: result.numFailedTests + result.numRuntimeErrorTestSuites,
  };
}

async function journeys(): Promise<Counts> {
  ensureChromium();
  await buildBrowserBundle();
  const { ok, output } = await run('playwright', ['test']);
  if (!ok) console.log(output);
  const { stats } = JSON.parse(readFileSync('dist/journeys.json', 'utf8'));
  return { passed: stats.expected, failed: stats.unexpected || (ok ? 0 : 1) };
}

const checks: Record<string, () => Promise<Counts>> = {
  'format, style and import cycles': () => single('biome', ['check', '--error-on-warnings', '.']),
  'types for phones': () => single('tsc', ['-p', 'tsconfig.json']),
  'types for the browser': () => single('tsc', ['-p', 'tsconfig.web.json']),
  'unit tests': unitTests,
  'journeys in the browser': journeys,
};

if (process.argv.includes('--native')) {
  checks['Android bundle'] = () =>
    single('expo', ['export', '--platform', 'android', '--output-dir', 'dist/android']);
  checks['native projects'] = () => single('node', ['scripts/checkNativeProjects.ts']);
}

mkdirSync('dist', { recursive: true });
for (const report of ['dist/unit.json', 'dist/journeys.json']) rmSync(report, { force: true });

const total: Counts = { passed: 0, failed: 0 };
for (const [name, check] of Object.entries(checks)) {
  const started = Date.now();
  const counts = await check().catch((error): Counts => {
    console.log(error instanceof Error ? error.message : error);
    return { passed: 0, failed: 1 };
  });
  total.passed += counts.passed;
  total.failed += counts.failed;
  const seconds = ((Date.now() - started) / 1000).toFixed(1);
  console.log(
    `${counts.failed ? 'FAILED' : 'passed'}  ${name} (${counts.passed + counts.failed}, ${seconds} s)`,
  );
}

console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed ? 1 : 0;
