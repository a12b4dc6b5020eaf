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

const listRows = (of: string) => readdirSync(of).filter((name) => name.endsWith('.ts') && chosen.test(name));
const rows = await Promise.all(
  listRows(folder).map(async (file) => (await import(join(folder, file))).default),
);

// What a failed row still waited for fails a little later, which would end the run.
process.on('unhandledRejection', (error) => console.log(error));

const results: Result[] = [];
// One phone after the other: no second browser runs beside the one that is measured.
for (const [account, rowsOfAccount] of Map.groupBy(rows, (row) => row.account ?? 'sam')) {
  let phone: Phone | undefined;
  for (const row of rowsOfAccount) {
    console.log(`Measuring: ${row.name}`);
    phone ??= await takePhone(account);
    const result = await measureRow(row, phone);
    results.push(result);
    if ('failure' in result) {
      // What it has left behind would spoil the next one.
      await phone.putAway();
      phone = undefined;
    } else {
      await phone.closePages();
    }
  }
  await phone?.putAway();
}

if (listRows(join(folder, 'modules')).length > 0) {
  console.log('Measuring modules, at full speed');
  const phone = await takePhone('coach');
  const page = await phone.context.newPage();
  await page.goto(await phone.serve('modules.ts'));
  results.push(
    ...(await page.evaluate((chosenFiles) => globalThis.measureModules(chosenFiles), chosen.source)),
  );
  await phone.putAway();
}

for (const result of results) {
  if ('failure' in result) {
    console.log(`\n${result.name}:\n${result.failure}`);
    process.exitCode = 1;
  }
}
console.table(
  results.map(({ name, unit, aim, ...result }) => {
    const hasFailed = 'failure' in result;
    return {
      ' ': name,
      median: hasFailed ? 'FAILED' : `${result.value.toFixed(result.value < 10 ? 2 : 0)} ${unit}`,
      aim: aim === undefined ? '' : `${aim} ${unit}`,
      met: aim === undefined ? '' : !hasFailed && result.value <= aim ? 'yes' : 'NO',
    };
  }),
);
