import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox';
import { TypeBoxValidatorCompiler } from '@fastify/type-provider-typebox';
import fastify, { type FastifyReply } from 'fastify';
import * as features from './calls.ts';
import { compressAnswers } from './compressAnswers.ts';
import { type Database, openDatabase } from './database.ts';
import { endStuckCalls } from './endStuckCalls.ts';
import { answerError, type Context, frameCalls, type Routes } from './frame.ts';
import { serveApp, serveFiles, serveLegalPages, serveStartPage } from './pages.ts';
import { captchaPages } from './routes/captchaPages.ts';
import { mailPages } from './routes/mailPages.ts';
import { type DemoAccounts, panelRoutes } from './routes/panel.ts';
import { videoPage } from './routes/videoPage.ts';
import { type CaptchaService, createCaptcha } from './rules/captcha.ts';
import { createThrottle } from './rules/throttle.ts';

export type Options = {
  /** An empty one in memory, if not given. */
  db?: Database;
  /** The folder of uploaded and generated files. All in it can be read by everybody. */
  files: string;
  address?: string;
  /** Where the app for the browser is: a folder, or a bundler's address. */
  bundle?: string;
  demo?: DemoAccounts;
  /** Tells people from programs at sign-up. Without one the server does so itself. */
  captchaService?: CaptchaService;
};

const LONGEST_GOODBYE = 2000;

const answerNothingThere = (reply: FastifyReply) =>
  reply.code(404).header('Access-Control-Allow-Origin', '*').send({ status: 404, message: 'Not found' });

/** The whole server, ready to listen, or to be called with `inject`. */
export function buildServer({
  db = openDatabase(),
  files,
  address = 'http://localhost:8888/',
  bundle = '',
  demo = { password: '', people: [] },
  captchaService,
}: Options) {
  const context: Context = {
    db,
    files,
    address,
    switches: { maintenance: false, lowestAppVersion: '', captcha: false },
    throttle: createThrottle(),
    captcha: createCaptcha(captchaService),
  };

  const app = fastify({
    routerOptions: { caseSensitive: true, ignoreTrailingSlash: true, maxParamLength: 2000 },
    exposeHeadRoutes: false,
    // An address that cannot be decoded.
    frameworkErrors: (_error, _request, reply) => answerNothingThere(reply),
  }).withTypeProvider<TypeBoxTypeProvider>();
  // Calls in progress have time for their answer, but one that never arrives whole must not keep the server running.
  app.addHook('preClose', async () => {
    setTimeout(() => app.server.closeAllConnections(), LONGEST_GOODBYE).unref();
  });
  endStuckCalls(app.server);
  compressAnswers(app);
  app.setValidatorCompiler(TypeBoxValidatorCompiler);
  app.setErrorHandler(answerError);
  app.setNotFoundHandler((_request, reply) => answerNothingThere(reply));

  app.register(async (calls) => {
    frameCalls(calls, context);
    for (const addRoutes of Object.values<Routes>(features)) addRoutes(calls, context);
  });
  app.register(async (scope) => serveFiles(scope, context));
  app.register(async (scope) => serveApp(scope, bundle), { prefix: '/app' });
  app.register(async (scope) => serveStartPage(scope));
  app.register(async (scope) => panelRoutes(scope, context, demo));
  app.register(async (scope) => mailPages(scope, context));
  app.register(async (scope) => videoPage(scope));
  app.register(async (scope) => captchaPages(scope, context));
  app.register(async (scope) => void serveLegalPages(scope));

  return Object.assign(app, { context });
}
