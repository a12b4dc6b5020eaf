import { readFileSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { type Browser, chromium } from '@playwright/test';
import prepare from '../e2e/prepare.ts';
import { signIn } from '../e2e/signIn.ts';
import { placeNewProgram, startServer } from '../e2e/world.ts';
import { calendar } from './bench/calendar.ts';
import { editor } from './bench/editor.ts';
import { library } from './bench/library.ts';
import { logging } from './bench/logging.ts';
import { slowDown, timeToOpen, timeUntil, watchTexts } from './bench/pages.ts';
import { median, medians, type Row } from './bench/row.ts';
import { bundleFolder } from './browserBundle.ts';
import { buildPage } from './buildPage.ts';
import { ensureChromium, findChromium } from './chromium.ts';

const phone = { viewport: { width: 412, height: 915 }, hasTouch: true };

async function opening(browser: Browser): Promise<Row[]> {
  const barePage = await buildPage('scripts/bench/bare.tsx', resolve(import.meta.dirname, '../dist/bare'));
  const [server, bareServer] = await Promise.all([startServer(), startServer({ bundle: barePage })]);
  await placeNewProgram(server);
  const context = await browser.newContext({ ...phone, baseURL: server.url });
  const signedIn = await context.newPage();
  await signIn(signedIn, 'sam');
  await signedIn.getByText('Start Session').first().waitFor();
  await signedIn.close();

  const open = (address: string, text: string) => async () => {
    const page = await context.newPage();
    const time = await timeToOpen(page, address, text);
    await page.close();
    return time;
  };
  const [bare, app] = await medians([
    open(`${bareServer.url}/app/`, 'Ready'),
    open(`${server.url}/app/`, 'Start Session'),
  ]);

  const page = await context.newPage();
  await watchTexts(page);
  await page.goto(`${server.url}/app/`);
  await slowDown(page);
  const [history, training] = ['History', 'Training'].map((name) => page.getByRole('tab', { name }));
  await history.click();
  const tabChange = await median(async () => {
    const time = await timeUntil(page, 'Start Session', () => training.click());
    await history.click();
    return time;
  });

  await context.close();
  await Promise.all([server.remove(), bareServer.remove()]);
  return [
    { name: 'A bare page of the toolkit', value: bare, unit: 'ms' },
    { name: 'Opening the app, signed in', value: app, unit: 'ms', aim: 3000 },
    { name: 'The app against the bare page', value: app / bare, unit: 'times', aim: 1.6 },
    { name: 'A change of tabs', value: tabChange, unit: 'ms', aim: 500 },
  ];
}

function firstScripts(): Row[] {
  const page = readFileSync(join(bundleFolder, 'index.html'), 'utf8');
  const scripts = [...page.matchAll(/src="\/app\/([^"]+\.js)"/g)].map(([, path]) => join(bundleFolder, path));
  const bytes = scripts.reduce((sum, path) => sum + statSync(path).size, 0);
  return [{ name: 'Scripts sent before the first screen', value: bytes / 1024, unit: 'KB' }];
}

/** What is measured inside the modules, on a processor that is not slowed. */
async function modules(browser: Browser): Promise<Row[]> {
  const bundle = await buildPage('scripts/bench/modules.ts', resolve(import.meta.dirname, '../dist/modules'));
  const server = await startServer({ bundle });
  const page = await browser.newPage();
  await page.goto(`${server.url}/app/`);
  const rows = await page.evaluate(() => globalThis.measureModules());
  await page.close();
  await server.remove();
  return rows;
}

ensureChromium();
console.log('Building what is measured …');
await prepare();
const browser = await chromium.launch({ executablePath: findChromium() });
const rows: Row[] = [];
for (const measure of [opening, firstScripts, library, modules, calendar, logging, editor]) {
  console.log(`Measuring: ${measure.name}`);
  rows.push(...(await measure(browser)));
}
await browser.close();

console.table(
  rows.map(({ name, value, unit, aim }) => ({
    ' ': name,
    median: `${value.toFixed(value < 10 ? 2 : 0)} ${unit}`,
    aim: aim === undefined ? '' : `${aim} ${unit}`,
    met: aim === undefined ? '' : value <= aim ? 'yes' : 'NO',
  })),
);
