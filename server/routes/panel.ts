import { Type } from '@fastify/type-provider-typebox';
import type { FastifyRequest } from 'fastify';
import type { App, Context } from '../frame.ts';
import { Refusal } from '../rules/errors.ts';
import { Switch as Flag, isOn } from '../rules/inputs.ts';
import { endAllSessions } from '../rules/sessions.ts';

/** Who can log in, for the start page. */
export type DemoAccounts = { password: string; people: { email: string; who: string }[] };

const MACHINE = /^(localhost|127\.\d+\.\d+\.\d+|\[::1\])(:\d+)?$/;
const LOOPBACK = /^(::1|(::ffff:)?127\.\d+\.\d+\.\d+)$/;

/**
 * The switches, mails and pushes are for the person at this machine, not for other pages that are open in the same
 * browser. Most of these are known by their origin, one that made its own name point to this machine by the host.
 */
function isFromStartPage({ ip, headers, protocol, host }: FastifyRequest) {
  const { origin, 'sec-fetch-site': site = 'same-origin' } = headers;
  return (
    LOOPBACK.test(ip) &&
    MACHINE.test(host) &&
    (origin === undefined || origin === `${protocol}://${host}`) &&
    (site === 'same-origin' || site === 'none')
  );
}

/** What the server's own page asks for and flips. */
export function panelRoutes(app: App, { db, switches }: Context, accounts: DemoAccounts) {
  app.addHook('onRequest', async (request, reply) => {
    reply.header('Cache-Control', 'no-store');
    if (!isFromStartPage(request))
      throw new Refusal(404, 'Open the start page on the machine that runs the server');
  });

  const state = () => ({
    accounts,
    switches,
    mails: db.all`SELECT * FROM mail ORDER BY id DESC LIMIT 50`,
    pushes: db.all`
      SELECT push.id, email AS "to", title AS subject, body, sent_at
      FROM push JOIN user ON user.id = user_id ORDER BY push.id DESC LIMIT 50`,
  });

  app.get('/panel/state', state);

  const Changes = Type.Partial(
    Type.Object({
      maintenance: Flag,
      captcha: Flag,
      lowestAppVersion: Type.String({ pattern: '^(\\d+(\\.\\d+)*)?$' }),
    }),
  );
  app.post('/panel/switches', { schema: { body: Changes } }, ({ body }) => {
    const { maintenance, captcha, lowestAppVersion } = body;
    switches.maintenance = isOn(maintenance) ?? switches.maintenance;
    switches.captcha = isOn(captcha) ?? switches.captcha;
    switches.lowestAppVersion = lowestAppVersion ?? switches.lowestAppVersion;
    return state();
  });

  app.post('/panel/endSessions', () => {
    endAllSessions(db);
    return state();
  });
}
