import { existsSync } from 'node:fs';
import { join } from 'node:path';
import fastifyStatic from '@fastify/static';
import type { RouteHandlerMethod } from 'fastify';
import type { App, Context } from './frame.ts';
import { allowOtherOrigins } from './frame.ts';
import { UNFINISHED } from './rules/uploads.ts';

const FOR_EVER = 'public, max-age=31536000, immutable';

/** Uploaded and generated pictures and videos. A name always has the same content. */
export async function serveFiles(app: App, { files }: Context) {
  allowOtherOrigins(app);
  await app.register(fastifyStatic, {
    root: files,
    prefix: '/files/',
    allowedPath: (path) => !path.endsWith(UNFINISHED),
    cacheControl: false,
    setHeaders: (reply) =>
      reply.header('Cache-Control', FOR_EVER).header('X-Content-Type-Options', 'nosniff'),
  });
}

/**
 * The app for the browser: the folder it was exported to, or the address of the bundler that is building it.
 * The app's own addresses, such as those in mails, all open its one page.
 */
export async function serveApp(app: App, source: string) {
  const everywhere = (handler: RouteHandlerMethod) => {
    for (const path of ['/', '/*']) app.get(path, handler);
  };
  if (/^https?:/.test(source)) {
    everywhere(async (request, reply) => {
      const isUp = await fetch(`${source}status`).then(
        () => true,
        () => false,
      );
      if (isUp) return reply.redirect(source + request.url.replace(/^\/app\/?/, ''));
      return reply.type('text/html').header('Refresh', '1').send('<p>The bundler is starting …');
    });
    return;
  }
  if (!existsSync(join(source, 'index.html'))) {
    everywhere((_request, reply) =>
      reply.code(404).send('The app is not built for the browser yet: npm start'),
    );
    return;
  }
  await app.register(fastifyStatic, {
    root: source,
    prefix: '/',
    // Sends the compressed copies that the build has put beside the files.
    preCompressed: true,
    cacheControl: false,
    // Scripts and assets have their content's hash in their names. The start page shows the app in a frame, and no
    // other page may lay it unseen under its own buttons.
    setHeaders: (reply, path) =>
      reply
        .header('Cache-Control', /\.html(\.(br|gz))?$/.test(path) ? 'no-cache' : FOR_EVER)
        .header('Content-Security-Policy', "frame-ancestors 'self'"),
  });
  app.route({
    method: ['GET', 'HEAD'],
    url: '/',
    handler: (_request, reply) => reply.sendFile('index.html'),
  });
  app.setNotFoundHandler((request, reply) => {
    if (request.headers.accept?.includes('text/html')) return reply.sendFile('index.html');
    return reply.code(404).send({ status: 404, message: 'Not found' });
  });
}

/** The terms of use and the privacy policy. The app shows them in a frame, from wherever it comes. */
export const serveLegalPages = (app: App) =>
  app.register(fastifyStatic, {
    root: join(import.meta.dirname, 'legal'),
    prefix: '/',
    wildcard: false,
    cacheControl: false,
    setHeaders: (reply) => reply.header('Cache-Control', 'no-cache'),
  });

/** The server's own page. No other page may show it in a frame and have its buttons clicked. */
export async function serveStartPage(app: App) {
  // Browsers ask for it on every page, the app's too.
  app.get('/favicon.ico', (_request, reply) => reply.redirect('/logo.svg'));
  await app.register(fastifyStatic, {
    root: join(import.meta.dirname, 'panel'),
    prefix: '/',
    wildcard: false,
    cacheControl: false,
    setHeaders: (reply) =>
      reply.header('Cache-Control', 'no-cache').header('Content-Security-Policy', "frame-ancestors 'none'"),
  });
}
