import { buildBrowserBundle } from './browserBundle.ts';

try {
  await buildBrowserBundle(() =>
    console.log('Building the app for the browser. The first time takes a minute or so …'),
  );
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
await import('../server/main.ts');
