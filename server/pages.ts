import { existsSync } from 'node:fs';
import { join } from 'node:path';
import fastifyStatic from '@fastify/static';
import type { App, Context } from './frame.ts';
import { allowOtherOrigins } from './frame.ts';

const FOR_EVER = 'public, max-age=31536000, immutable';

/** Uploaded and generated pictures and videos. A name always has the same content. */
export async function serveFiles(app: App, { files }: Context) {
  allowOtherOrigins(app);
  await app.register(fastifyStatic, {
    root: files,
    prefix: '/files/',
    cacheControl: false,
    setHeaders: (reply) =>
      reply.header('Cache-Control', FOR_EVER).header('X-Content-Type-Options', 'nosniff'),
  });
}

/** The app as exported for the browser. Its own addresses, such as those in mails, all open its one page. */
export async function serveApp(app: App, bundle: string) {
  const isBuilt = existsSync(join(bundle, 'index.html'));
  if (isBuilt) {
    await app.register(fastifyStatic, {
      root: bundle,
      prefix: '/',
      cacheControl: false,
      // Scripts and assets have their content's hash in their names.
      setHeaders: (reply, path) =>
        reply.header('Cache-Control', path.endsWith('.html') ? 'no-cache' : FOR_EVER),
    });
  }
  app.setNotFoundHandler((request, reply) => {
    const isPage = request.headers.accept?.includes('text/html');
    if (isBuilt && isPage) return reply.header('Cache-Control', 'no-cache').sendFile('index.html');
    const message = isBuilt ? 'Not found' : 'The app is not built for the browser yet. "npm start" does it.';
    return reply.code(404).send({ status: 404, message });
  });
}

/** The server's own page. No other page may show it in a frame and have its buttons clicked. */
export async function serveStartPage(app: App) {
  await app.register(fastifyStatic, {
    root: join(import.meta.dirname, 'panel'),
    prefix: '/',
    wildcard: false,
    cacheControl: false,
    setHeaders: (reply) =>
      reply.header('Cache-Control', 'no-cache').header('Content-Security-Policy', "frame-ancestors 'none'"),
  });
}
