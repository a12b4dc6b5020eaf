import { existsSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import type { Page } from '@playwright/test';

export const galleryFolder = resolve(import.meta.dirname, '../dist/gallery');

const TYPES: Record<string, string> = {
  js: 'text/javascript',
  ttf: 'font/ttf',
  png: 'image/png',
};

/** Opens the gallery of the UI kit; its files need no server. */
export async function openGallery(page: Page, { theme = 'light', textSize = 100 } = {}) {
  await page.route('http://gallery.test/**', (route) => {
    const { pathname } = new URL(route.request().url());
    const file = join(galleryFolder, pathname);
    if (pathname === '/app/') {
      // The person's text size must stand before the first script: the kit reads it once.
      const html = readFileSync(join(file, 'index.html'), 'utf8');
      const body = html.replace('<html', `<html style="font-size: ${textSize}%"`);
      return route.fulfill({ body, contentType: 'text/html' });
    }
    const contentType = TYPES[file.slice(file.lastIndexOf('.') + 1)];
    return existsSync(file) ? route.fulfill({ body: readFileSync(file), contentType }) : route.abort();
  });
  await page.addInitScript((choice) => localStorage.setItem('theme', choice), theme);
  await page.goto('http://gallery.test/app/');
  await page.getByTestId('Text').waitFor();
}
