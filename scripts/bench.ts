import { readdirSync } from 'node:fs';
import { availableParallelism, loadavg } from 'node:os';
import { join } from 'node:path';
import prepare from '../e2e/prepare.ts';
import { type Phone, takePhone } from './bench/tools/phone.ts';
import { measureRow, type Result } from './bench/tools/row.ts';
import { ensureChromium } from './chromium.ts';

// Each row is a file in "bench" or "bench/modules". Names of files choose some: npm run bench -- search setLogged
const chosen = new RegExp(process.argv.slice(2).join('|'));
const folder = join(import.meta.dirname, 'bench');

if (loadavg()[0] > availableParallelism() / 2) {
  console.log('This machine is busy with other things: what follows takes longer than it would.');
}
ensureChromium();
console.log('Building what is measured …');
await prepare();

const phones = new Map<string, Phone>();
async function phoneOf(account: string) {
  const phone = phones.get(account) ?? (await takePhone(account));
  phones.set(account, phone);
  return phone;
}

const results: Result[] = [];
for (const file of readdirSync(folder).filter((name) => name.endsWith('.ts') && chosen.test(name))) {
  const { default: row } = await import(join(folder, file));
  console.log(`Measuring: ${row.name}`);
  const phone = await phoneOf(row.account ?? 'sam');
  try {
    results.push(await measureRow(row, phone));
  } catch (error) {
    // The others are still worth measuring.
    console.log(error);
    process.exitCode = 1;
  }
  await phone.closePages();
}

console.log('Measuring modules, at full speed');
const { context, serve } = await phoneOf('sam');
const page = await context.newPage();
await page.goto(await serve('modules.ts'));
results.push(...(await page.evaluate((files) => globalThis.measureModules(files), chosen.source)));
for (const phone of phones.values()) await phone.putAway();

console.table(
  results.map(({ name, value, unit, aim }) => ({
    ' ': name,
    median: `${value.toFixed(value < 10 ? 2 : 0)} ${unit}`,
    aim: aim === undefined ? '' : `${aim} ${unit}`,
    met: aim === undefined ? '' : value <= aim ? 'yes' : 'NO',
  })),
);
