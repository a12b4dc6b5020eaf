import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium.ts';
import './scripts/noon.ts';

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/prepare.ts',
  fullyParallel: true,
  workers: '75%',
  timeout: 180_000,
  expect: { timeout: 30_000 },
  outputDir: 'dist/journeys',
  reporter: [['list'], ['json', { outputFile: 'dist/journeys.json' }]],
  use: {
    actionTimeout: 60_000,
    viewport: { width: 412, height: 915 },
    hasTouch: true,
    locale: 'en-US',
    // On a busy machine a sheet that slides in is elsewhere by the time that the button is let go.
    contextOptions: { reducedMotion: 'reduce' },
    // Without the film, which takes a quarter of a journey's time; the pages of each step are in it all the same.
    trace: { mode: 'retain-on-failure', screenshots: false },
    launchOptions: {
      executablePath: findChromium(),
      // Chromium does not start under "faketime", and without UTF-8 it finds no files in folders with umlauts.
      env: { ...process.env, LD_PRELOAD: '', LC_ALL: 'C.UTF-8' },
      args: ['--disable-quic', '--disable-background-networking', '--disable-component-update'],
    },
  },
});
