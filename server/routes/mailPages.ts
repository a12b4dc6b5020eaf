/*
 * Serves the consent page that a parent reaches from a mail. GET finds the child by the secret in
 * the address and shows either the request or a thank-you; the button posts to the same address,
 * which grants consent and redirects back to GET. The form parser, headers and error handler
 * belong to the Fastify scope of the `app` passed in, so routes registered in that scope share
 * them.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { FastifyError } from 'fastify';
import type { App, Context } from '../frame.ts';
import { childOfSecret, grantConsent, hasOpenRequest } from '../rules/consent.ts';
import { found, Refusal } from '../rules/errors.ts';
import { Line } from '../rules/inputs.ts';
import { nameInMail } from '../rules/mail.ts';
import { nameOf } from '../rules/names.ts';

/**
 * Works in a single pass, so the ampersands it puts in are not escaped again. An apostrophe
 * becomes the numeric reference for 39.
 */
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/**
 * Inserts both arguments as they are: whoever calls it must escape text that comes from users.
 */
const page = (title: string, content: string) => `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width">
    <title>${title} – Vantorix</title>
    <link rel="stylesheet" href="/panel.css">
  </head>
  <body class="letter"><main><h1>${title}</h1>${content}</main></body>
</html>`;

/** Where the links in mails lead. Opening one changes nothing: mail programs open links too. */
export function mailPages(app: App, { db }: Context) {
  // Browsers send the form with this content type, which Fastify refuses with 415 unless a parser
  // is registered. The secret travels in the query, not in the body.
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_request, body, done) => done(null, Object.fromEntries(new URLSearchParams(String(body)))),
  );
  // Set before validation and handlers, so error pages carry them too. The address contains the
  // secret: it should stay out of caches and of the Referer header.
  app.addHook('onRequest', async (_request, reply) => {
    reply.type('text/html; charset=utf-8').headers({
      'Cache-Control': 'no-store',
      'Referrer-Policy': 'no-referrer',
      'Content-Security-Policy': "frame-ancestors 'none'",
    });
  });
  app.setErrorHandler((error: FastifyError, _request, reply) => {
    reply.type('text/html; charset=utf-8');
    // Other errors are thrown on to the enclosing scope's handler, so a failure of the server is
    // not passed off as an old link.
    if (!(error instanceof Refusal) && !error.validation) throw error;
    return reply
      .code(404)
      .send(
        page(
          'This link is not valid',
          '<p>It was used already or is too old. The app can send you a new one.</p>',
        ),
      );
  });

  const Link = Type.Object({ secret: Line });

  app.get('/consent', { schema: { querystring: Link } }, ({ query }) => {
    const child = found(childOfSecret(db, query.secret));
    const name = escapeHtml(nameInMail(nameOf(child), 'The child'));
    // The redirect after consenting arrives here, with the request closed by then.
    if (!hasOpenRequest(db, child)) {
      return page('Thank you', `<p>${name} can use Vantorix.</p>`);
    }
    return page(
      'Your consent',
      `<p>${name} would like to log training sessions with Vantorix and is not old enough to decide alone.</p>
       <form method="post"><button>I am a parent or guardian and consent</button></form>`,
    );
  });

  app.post('/consent', { schema: { querystring: Link } }, ({ query }, reply) => {
    grantConsent(db, found(childOfSecret(db, query.secret)));
    // 303 makes the browser fetch the page with GET, so reloading it does not send the form again.
    return reply.redirect(`/consent?secret=${encodeURIComponent(query.secret)}`, 303);
  });
}
