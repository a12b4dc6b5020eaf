import { codeChecks } from './codeChecks.ts';
import { run } from './run.ts';

const results = await Promise.all(
  Object.entries(codeChecks).map(async ([name, [program, ...args]]) => ({
    name,
    ...(await run(program, args)),
  })),
);

const shown = new Set<string>();
for (const { output } of results.filter(({ ok }) => !ok)) {
  // Most wrong types are found twice, for phones and for the browser: they are shown once.
  if (!shown.has(output)) console.log(output);
  shown.add(output);
}
for (const { name, ok } of results) console.log(`${ok ? 'passed' : 'FAILED'}  ${name}`);
process.exitCode = results.every(({ ok }) => ok) ? 0 : 1;
