import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox';
import { TypeBoxValidatorCompiler } from '@fastify/type-provider-typebox';
import fastify, { type FastifyReply } from 'fastify';
import { type Database, openDatabase } from './database.ts';
import { answerError, type Context, frameCalls, type Routes } from './frame.ts';
import { serveApp, serveFiles, serveStartPage } from './pages.ts';
import { accountRoutes } from './routes/account.ts';
import { analyticsRoutes } from './routes/analytics.ts';
import { calendarRoutes } from './routes/calendar.ts';
import { fileRoutes } from './routes/files.ts';
import { historyRoutes } from './routes/history.ts';
import { leaderboardRoutes } from './routes/leaderboard.ts';
import { libraryRoutes } from './routes/library.ts';
import { loginRoutes } from './routes/login.ts';
import { mailPages } from './routes/mailPages.ts';
import { messagingRoutes } from './routes/messaging.ts';
import { notificationRoutes } from './routes/notifications.ts';
import { type DemoAccounts, panelRoutes } from './routes/panel.ts';
import { programmingRoutes } from './routes/programming.ts';
import { programRoutes } from './routes/programs.ts';
import { reportRoutes } from './routes/reports.ts';
import { savingRoutes } from './routes/saving.ts';
import { teamRoutes } from './routes/teams.ts';
import { trainingRoutes } from './routes/training.ts';
import { trendRoutes } from './routes/trends.ts';
import { createThrottle } from './rules/throttle.ts';

const features: Routes[] = [
  loginRoutes,
  accountRoutes,
  analyticsRoutes,
  calendarRoutes,
  fileRoutes,
  historyRoutes,
  leaderboardRoutes,
  libraryRoutes,
  messagingRoutes,
  notificationRoutes,
  programRoutes,
  programmingRoutes,
  reportRoutes,
  savingRoutes,
  teamRoutes,
  trainingRoutes,
  trendRoutes,
];

export type Options = {
  /** An empty one in memory, if not given. */
  db?: Database;
  /** The folder of uploaded and generated files. All in it can be read by everybody. */
  files: string;
  address?: string;
  /** Where the app for the browser is: a folder, or a bundler's address. */
  bundle?: string;
  demo?: DemoAccounts;
};

const answerNothingThere = (reply: FastifyReply) =>
  reply.code(404).header('Access-Control-Allow-Origin', '*').send({ status: 404, message: 'Not found' });

/** The whole server, ready to listen, or to be called with `inject`. */
export function buildServer({
  db = openDatabase(),
  files,
  address = 'http://localhost:8888/',
  bundle = '',
  demo = { password: '', people: [] },
}: Options) {
  const context: Context = {
    db,
    files,
    address,
    switches: { maintenance: false, lowestAppVersion: '', captcha: false },
    throttle: createThrottle(),
  };

  const app = fastify({
    routerOptions: { caseSensitive: true, ignoreTrailingSlash: true, maxParamLength: 2000 },
    exposeHeadRoutes: false,
    // An address that cannot be decoded.
    frameworkErrors: (_error, _request, reply) => answerNothingThere(reply),
  }).withTypeProvider<TypeBoxTypeProvider>();
  app.setValidatorCompiler(TypeBoxValidatorCompiler);
  app.setErrorHandler(answerError);
  app.setNotFoundHandler((_request, reply) => answerNothingThere(reply));

  app.register(async (calls) => {
    frameCalls(calls, context);
    for (const addRoutes of features) addRoutes(calls, context);
  });
  app.register(async (scope) => serveFiles(scope, context));
  app.register(async (scope) => serveApp(scope, bundle), { prefix: '/app' });
  app.register(async (scope) => serveStartPage(scope));
  app.register(async (scope) => panelRoutes(scope, context, demo));
  app.register(async (scope) => mailPages(scope, context));

  return Object.assign(app, { context });
}
