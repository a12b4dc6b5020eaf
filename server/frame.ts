import type { IncomingMessage, ServerResponse } from 'node:http';
import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox';
import type {
  FastifyBaseLogger,
  FastifyError,
  FastifyInstance,
  FastifyReply,
  FastifyRequest,
  FastifySchemaValidationError,
  RawServerDefault,
} from 'fastify';
import type { Database } from './database.ts';
import type { createCaptcha } from './rules/captcha.ts';
import { isWaitingForConsent, WAITS_FOR_CONSENT } from './rules/consent.ts';
import { isTimeZone } from './rules/dates.ts';
import { Refusal, RefusedFields } from './rules/errors.ts';
import { createRepeats } from './rules/repeats.ts';
import { type Caller, hashOf, isOfClosedAccount, userOfSession } from './rules/sessions.ts';
import type { createThrottle } from './rules/throttle.ts';
import { createTurns } from './rules/turns.ts';
import type { UserRow } from './tables.ts';

/** What a person flips on the server's page. Lives in memory. */
type Switches = { maintenance: boolean; lowestAppVersion: string; captcha: boolean };

export type Context = {
  db: Database;
  switches: Switches;
  throttle: ReturnType<typeof createThrottle>;
  captcha: ReturnType<typeof createCaptcha>;
  /** The folder of uploaded and generated pictures and videos. */
  files: string;
  /** The server's own address for links in mails, with "/" at its end. */
  address: string;
};

export type App = FastifyInstance<
  RawServerDefault,
  IncomingMessage,
  ServerResponse,
  FastifyBaseLogger,
  TypeBoxTypeProvider
>;

/**
 * The calls of one feature, listed in calls.ts:
 *
 *     const Exercise = Type.Object({ exerciseId: Id });
 *     app.get('/v5/exercises/:exerciseId', { schema: { params: Exercise } }, ({ user, params }): ExerciseReply =>
 *       describe(exerciseFor(db, user.id, params.exerciseId)),
 *     );
 *
 * The caller has a living session and the input fits the schema. A handler finds each record by a rule that asks
 * whether the caller may have it, and returns the answer (nothing is `{}`) or throws a `Refusal`, which undoes all
 * that it wrote. The answer to a POST or PUT with an `Idempotency-Key` is kept and given again to a repeat.
 */
export type Routes = (app: App, context: Context) => void;

declare module 'fastify' {
  interface FastifyRequest {
    /** The caller. On open calls only `visitor` says whether there is one. */
    readonly user: Caller;
    visitor: Caller | null;
    /** Tells the devices of one person apart: each has a login of its own. */
    device: string;
  }
  interface FastifyContextConfig {
    /**
     * Who may call: people with a session (default); also those whose account waits for a parent's
     * consent; or anybody, and a dead session does no harm.
     */
    access?: 'session' | 'awaitingConsent' | 'open';
    /** Refused input is answered with messages for the form's fields. */
    hasFieldMessages?: boolean;
    /** The answer to a repeat, where how things stand now counts for more than what was answered first. */
    answerRepeat?: (request: FastifyRequest) => unknown;
  }
}

const NO_VALUE = new Set(['', 'undefined', 'null', 'NaN']);
// Here an empty value is an empty list.
const LISTS = new Set(['teamIds', 'athleteIds']);

const tokenOf = ({ headers }: FastifyRequest) => {
  const token = String(headers['session-token'] ?? '');
  return NO_VALUE.has(token) ? null : token;
};

export const isUpload = ({ headers }: Pick<IncomingMessage, 'headers'>) =>
  headers['content-type']?.startsWith('multipart/') ?? false;

/**
 * What a repeat has in common with its first call, if it brings a key. One tap may send several calls under its key.
 * Open calls have no caller to tell by, and their answers may hold a new session, which is never stored.
 */
function repeatKeyOf(request: FastifyRequest) {
  const { method, url, headers, body, routeOptions } = request;
  const key = headers['idempotency-key'];
  if (!key || !['POST', 'PUT'].includes(method)) return null;
  if (routeOptions.config.access === 'open' || isUpload(request)) return null;
  return JSON.stringify([key, method, url, body]);
}

/** Lets the browser build on another port read every answer, errors too. There are no cookies. */
export function allowOtherOrigins(app: App) {
  app.addHook('onRequest', async (_request, reply) => {
    reply.headers({
      'Access-Control-Allow-Origin': '*',
      'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE',
      'Access-Control-Allow-Headers':
        'Accept, Content-Type, Idempotency-Key, Session-Token, X-Mobile-App-Version',
      // Devices compare their clocks with the server's, and the unit in which they show weights with the account's.
      'Access-Control-Expose-Headers': 'Date, Weight-Unit',
      'Access-Control-Max-Age': '86400',
    });
  });
}

/** The first thing that is wrong with what a call was sent, and with which of its fields. */
function problemOf([{ keyword, instancePath, params, message }]: FastifySchemaValidationError[]) {
  const [missing] = (params.requiredProperties ?? []) as string[];
  const field = [...instancePath.split('/').slice(1), ...(missing ? [missing] : [])].join('.');
  if (missing) return { field, problem: 'is missing' };
  if (keyword === 'maxLength') return { field, problem: `has more than ${params.limit} characters` };
  return { field, problem: keyword === 'boolean' ? 'is not accepted here' : String(message) };
}

export function answerError(error: FastifyError, request: FastifyRequest, reply: FastifyReply) {
  if (error instanceof RefusedFields) {
    return reply
      .code(400)
      .send(Object.entries(error.fields).map(([field, message]) => ({ [field]: message })));
  }
  if (error.validation) {
    const { field, problem } = problemOf(error.validation);
    // The person reads it under the field, whose name stands there already.
    if (request.routeOptions.config.hasFieldMessages && error.validationContext === 'body') {
      return reply.code(400).send([{ [field]: `This ${problem}` }]);
    }
    return reply
      .code(400)
      .send({ status: 400, message: `${field || `The ${error.validationContext}`} ${problem}` });
  }
  const status = error instanceof Refusal ? error.status : (error.statusCode ?? 500);
  if (status < 500 || error instanceof Refusal)
    return reply.code(status).send({ status, message: error.message });
  console.error(`${request.method} ${request.routeOptions.url}:`, error);
  return reply.code(500).send({ status: 500, message: 'The server failed to answer. Please try again.' });
}

/** The rules for every call of the app. */
export function frameCalls(app: App, { db, switches }: Context) {
  const turns = createTurns();
  const once = createRepeats(db);

  allowOtherOrigins(app);
  app.decorateRequest('visitor', null);
  app.decorateRequest('device', '');
  app.decorateRequest('user', {
    getter() {
      if (!this.visitor) throw new Refusal(401, 'Not Authenticated');
      return this.visitor;
    },
  });

  // The app sends `Content-Type: application/json` with empty bodies too.
  const parseJson = app.getDefaultJsonParser('error', 'ignore');
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) => {
    if (body === '') done(null, {});
    else parseJson(request, body as string, done);
  });

  app.addHook('onRequest', async (request, reply) => {
    reply.header('Cache-Control', 'no-store');
    if (switches.maintenance && request.method !== 'OPTIONS') throw new Refusal(503, 'Down for maintenance');
    const token = tokenOf(request);
    // An upload takes long and no other call depends on it, so the next ones don't wait for it.
    if (token && !isUpload(request)) turns.join(request, token);
  });
  app.addHook('onSend', async ({ visitor }, reply) => {
    // Read again: the call itself may have changed the unit.
    const reader =
      visitor && db.get<Pick<UserRow, 'use_metric'>>`SELECT use_metric FROM user WHERE id = ${visitor.id}`;
    if (reader) reply.header('Weight-Unit', reader.use_metric ? 'kg' : 'lb');
  });
  app.addHook('onResponse', async (request) => turns.end(request));
  app.addHook('onRequestAbort', async (request) => turns.end(request));

  app.addHook('preValidation', async (request) => {
    // The calls of one caller are handled in the order in which they arrived, whatever their size.
    await turns.wait(request);

    const token = tokenOf(request);
    const { access = 'session' } = request.routeOptions.config;
    const user = token ? userOfSession(db, token) : undefined;
    request.visitor = user ?? null;
    if (token) request.device = hashOf(token).slice(0, 12);
    if (access !== 'open') {
      if (!token) throw new Refusal(401, 'Not Authenticated');
      // The app tells the two apart by these words.
      if (!user) {
        throw new Refusal(
          403,
          isOfClosedAccount(db, token) ? 'This account was deleted' : 'This session has ended',
        );
      }
      if (access !== 'awaitingConsent' && isWaitingForConsent(db, user)) {
        throw new Refusal(401, WAITS_FOR_CONSENT);
      }
    }

    const query = request.query as Record<string, unknown>;
    for (const [name, value] of Object.entries(query)) {
      if (NO_VALUE.has(String(value)) && !(value === '' && LISTS.has(name))) delete query[name];
    }
    const { tzName } = query;
    // An administrator who has become this user may be elsewhere.
    const isThemselves = user?.admin_id === null;
    if (isThemselves && typeof tzName === 'string' && tzName !== user.time_zone && isTimeZone(tzName)) {
      db.update('user', user.id, { time_zone: tzName });
      user.time_zone = tzName;
    }
  });

  app.addHook('onRoute', (route) => {
    const { schema, handler } = route;
    const takesBody = ['POST', 'PUT'].includes(String(route.method));
    if ((route.url.includes(':') && !schema?.params) || (takesBody && !schema)) {
      throw new Error(`${route.method} ${route.url} needs a schema for what it is sent`);
    }
    // A call is done as a whole or not at all. One that waits for something opens its own transactions
    // afterwards. A call with nothing to say answers `{}`.
    route.handler = function (request, reply) {
      const work = (): unknown => handler.call(this, request, reply);
      const key = repeatKeyOf(request);
      const { answerRepeat } = request.routeOptions.config;
      const repeat = answerRepeat && (() => answerRepeat(request));
      const answer = key === null ? db.transaction(work) : once(request.user.id, key, reply, work, repeat);
      return answer instanceof Promise ? answer.then((late) => late ?? {}) : (answer ?? {});
    };
  });

  app.options('/*', { config: { access: 'open' }, schema: { params: {} } }, () => ({}));
}
