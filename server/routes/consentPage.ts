/*
 * Lets the holder of a secret link see a child's consent state and grant consent. GET only reads;
 * POST grants, then redirects to GET, which shows the stored result. Both find the child by the
 * secret in the query.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { App, Context } from '../frame.ts';
import { childOfSecret, grantConsent } from '../rules/consent.ts';
import { Line } from '../rules/inputs.ts';

/**
 * One pass, so "<" becomes "&#60;" and the new "&" is not escaped again.
 */
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/**
 * Inserts both arguments as they are, so stored text must go through escapeHtml first.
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

/** Where the link in the mail to a parent leads. Opening it grants nothing: mail programs open links too. */
export function consentPage(app: App, { db }: Context) {
  // The form has no fields.
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_request, _body, done) => done(null, {}),
  );
  // The address holds the secret, so no-referrer keeps it out of requests the page causes.
  app.addHook('onRequest', async (_request, reply) => {
    reply.type('text/html; charset=utf-8').headers({
      'Cache-Control': 'no-store',
      'Referrer-Policy': 'no-referrer',
      'Content-Security-Policy': "frame-ancestors 'none'",
    });
  });

  const Link = { schema: { querystring: Type.Object({ secret: Type.Optional(Line) }) } };

  app.get('/consent', Link, ({ query }, reply) => {
    const child = childOfSecret(db, query.secret ?? '');
    if (!child) {
      reply.code(404);
      return page('This link is not valid', '<p>Ask your child to send you a new mail from the app.</p>');
    }
    const name = escapeHtml(`${child.name_first} ${child.name_last}`.trim());
    if (child.granted_at !== null) {
      return page('Thank you', `<p>${name} can use Vantorix.</p>`);
    }
    // Without an action, the form posts to the current address, secret included.
    return page(
      'Your consent',
      `<p>${name} would like to log training sessions with Vantorix and is not old enough to decide alone.</p>
       <form method="post"><button>I am a parent or guardian and consent</button></form>`,
    );
  });

  // An unknown secret grants nothing and ends on the 404 page; 303 makes the browser follow with
  // GET.
  app.post('/consent', Link, ({ query }, reply) => {
    const child = childOfSecret(db, query.secret ?? '');
    if (child) grantConsent(db, child.id);
    return reply.redirect(`/consent?secret=${encodeURIComponent(query.secret ?? '')}`, 303);
  });
}
