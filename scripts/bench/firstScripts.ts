/*
 * Adds up the scripts that the built index.html names itself; what those load later doesn't count.
 */
import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { bundleFolder } from '../browserBundle.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'Scripts sent before the first screen',
  unit: 'KB',
  aim: 1450,
  prepare: () => readFileSync(join(bundleFolder, 'index.html'), 'utf8'),
  measure(page) {
    const scripts = [...page.matchAll(/src="\/app\/([^"]+\.js)"/g)].map(([, path]) => path);
    // Sizes as on disk, in bytes: 1,536 would give 1.5 KB.
    return scripts.reduce((sum, path) => sum + statSync(join(bundleFolder, path)).size, 0) / 1024;
  },
});
