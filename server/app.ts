import { tmpdir } from 'node:os';
import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox';
import { TypeBoxValidatorCompiler } from '@fastify/type-provider-typebox';
import fastify from 'fastify';
import { type Database, openDatabase } from './database.ts';
import { answerError, type Context, frameCalls, type Routes } from './frame.ts';
import { accountRoutes } from './routes/account.ts';
import { analyticsRoutes } from './routes/analytics.ts';
import { fileRoutes } from './routes/files.ts';
import { historyRoutes } from './routes/history.ts';
import { leaderboardRoutes } from './routes/leaderboard.ts';
import { loginRoutes } from './routes/login.ts';
import { messagingRoutes } from './routes/messaging.ts';
import { notificationRoutes } from './routes/notifications.ts';
import { reportRoutes } from './routes/reports.ts';
import { teamRoutes } from './routes/teams.ts';
import { trainingRoutes } from './routes/training.ts';
import { createThrottle } from './rules/throttle.ts';

const features: Routes[] = [
  loginRoutes,
  accountRoutes,
  analyticsRoutes,
  fileRoutes,
  historyRoutes,
  leaderboardRoutes,
  messagingRoutes,
  notificationRoutes,
  reportRoutes,
  teamRoutes,
  trainingRoutes,
];

export type Options = {
  /** An empty one in memory, if not given. */
  db?: Database;
  files?: string;
  address?: string;
};

/** The whole server, ready to listen, or to be called with `inject`. */
export function buildServer({
  db = openDatabase(),
  files = tmpdir(),
  address = 'http://localhost:8888/',
}: Options = {}) {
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
  }).withTypeProvider<TypeBoxTypeProvider>();
  app.setValidatorCompiler(TypeBoxValidatorCompiler);
  app.setErrorHandler(answerError);
  app.setNotFoundHandler((_request, reply) => {
    reply.code(404).header('Access-Control-Allow-Origin', '*').send({ status: 404, message: 'Not found' });
  });

  app.register(async (calls) => {
    frameCalls(calls, context);
    for (const addRoutes of features) addRoutes(calls, context);
  });

  return Object.assign(app, { context });
}
