import { rectifierRows } from './rectifiers';
import { rows as trainingRows } from './training';

// Called by the benchmark from outside the page.
Object.assign(globalThis, {
  measureModules: async () => [...(await trainingRows()), ...(await rectifierRows())],
});
