/*
 * Puts a function on the page that measures the benchmark modules whose file names match a
 * pattern.
 */
import { measureRow } from './row';

const files = require.context('../modules', false, /\.ts$/);

// Called by the benchmark from outside the page.
Object.assign(globalThis, {
  async measureModules(isChosen: string) {
    const chosen = files.keys().filter((file) => new RegExp(isChosen).test(file));
    const results = [];
    for (const file of chosen) {
      // Awaited one by one, so that rows don't slow each other.
      results.push(await measureRow(files(file).default, undefined));
    }
    return results;
  },
});
