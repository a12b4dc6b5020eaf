/**
 * Makes the fonts of the browser build: `node scripts/makeFonts.ts`. It needs Debian's packages fonttools and
 * python3-brotli; the app needs only the files.
 */
import { execFileSync } from 'node:child_process';
import { copyFileSync } from 'node:fs';
import { parse, resolve } from 'node:path';

const made = resolve(import.meta.dirname, '../assets/fonts');
const whole = resolve(import.meta.dirname, '../node_modules/@expo-google-fonts/poppins');

/** All that the font can write but for Devanagari, which is nine tenths of it. */
const LETTERS = '0000-08FF,0980-1CCF,1D00-A8DF,A900-FFFF';

const poppins = ['400Regular', '400Regular_Italic', '500Medium', '700Bold', '700Bold_Italic', '900Black'].map(
  (style) => `${whole}/${style}/Poppins_${style}.ttf`,
);
for (const font of [...poppins, `${made}/PermanentMarker_400Regular.ttf`]) {
  execFileSync('pyftsubset', [
    font,
    `--unicodes=${LETTERS}`,
    '--layout-features=*',
    '--flavor=woff2',
    `--output-file=${made}/${parse(font).name}.woff2`,
  ]);
}
copyFileSync(`${whole}/LICENSE_FONT`, `${made}/LICENSE`);
