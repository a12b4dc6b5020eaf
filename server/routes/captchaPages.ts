import type { App, Context } from '../frame.ts';
import { allowOtherOrigins } from '../frame.ts';

/**
 * Draws a box to tick into each element that asks for a captcha, as the service's own script does. It asks nothing
 * hard, but a program that only fills in forms does not tick it.
 */
const WIDGET = `
const { origin } = new URL(document.currentScript.src);
function draw(place) {
  const isDark = place.dataset.theme === 'dark';
  const box = document.createElement('button');
  box.type = 'button';
  box.role = 'checkbox';
  box.ariaChecked = 'false';
  box.textContent = '\\u2610 I am human';
  box.style = 'font: 16px system-ui; padding: 20px 28px; border-radius: 4px; border: 1px solid #8a8a8a;' +
    (isDark ? 'background: #1d1d1d; color: #ececec' : 'background: #fafafa; color: #222');
  box.onclick = async ({ isTrusted }) => {
    if (!isTrusted || box.ariaChecked === 'true') return;
    try {
      const reply = await fetch(origin + '/captcha/tokens', { method: 'POST' });
      const { token } = await reply.json();
      box.ariaChecked = 'true';
      box.textContent = '\\u2611 I am human';
      window[place.dataset.callback](token);
    } catch {
      box.textContent = '\\u2610 Please try again';
    }
  };
  place.replaceChildren(box);
}
const start = () => document.querySelectorAll('.h-captcha').forEach(draw);
if (document.readyState === 'loading') addEventListener('DOMContentLoaded', start);
else start();
`;

/** Stands in for the captcha service where none is configured. */
export function captchaPages(app: App, { captcha }: Context) {
  allowOtherOrigins(app);
  app.get('/captcha/api.js', (_request, reply) =>
    reply.header('Cache-Control', 'no-store').type('text/javascript; charset=utf-8').send(`{${WIDGET}}`),
  );
  app.post('/captcha/tokens', (_request, reply) =>
    reply.header('Cache-Control', 'no-store').send({ token: captcha.issue() }),
  );
}
