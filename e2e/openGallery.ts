import { existsSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import type { Page } from '@playwright/test';

export const galleryFolder = resolve(import.meta.dirname, '../dist/gallery');

const TYPES: Record<string, string> = {
  html: 'text/html',
  js: 'text/javascript',
  ttf: 'font/ttf',
  png: 'image/png',
};

/** Opens the gallery of the UI kit; its files need no server. */
export async function openGallery(page: Page, { theme = 'light', textSize = 100 } = {}) {
  await page.route('http://gallery.test/**', (route) => {
    const { pathname } = new URL(route.request().url());
    const file = join(galleryFolder, pathname === '/' ? 'index.html' : pathname);
    const contentType = TYPES[file.slice(file.lastIndexOf('.') + 1)];
    return existsSync(file) ? route.fulfill({ body: readFileSync(file), contentType }) : route.abort();
  });
  await page.addInitScript(
    ([choice, size]) => {
      localStorage.setItem('theme', String(choice));
      document.documentElement.style.fontSize = `${size}%`;
    },
    [theme, textSize],
  );
  await page.goto('http://gallery.test/');
  await page.getByTestId('Text').waitFor();
}
