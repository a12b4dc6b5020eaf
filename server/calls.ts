// What the server answers to the app: a line for each feature.
export { accountRoutes } from './routes/account.ts';
export { analyticsRoutes } from './routes/analytics.ts';
export { calendarRoutes } from './routes/calendar.ts';
export { fileRoutes } from './routes/files.ts';
export { historyRoutes } from './routes/history.ts';
export { leaderboardRoutes } from './routes/leaderboard.ts';
export { libraryRoutes } from './routes/library.ts';
export { loginRoutes } from './routes/login.ts';
export { messagingRoutes } from './routes/messaging.ts';
export { notificationRoutes } from './routes/notifications.ts';
export { programmingRoutes } from './routes/programming.ts';
export { programRoutes } from './routes/programs.ts';
export { reportRoutes } from './routes/reports.ts';
export { savingRoutes } from './routes/saving.ts';
export { teamRoutes } from './routes/teams.ts';
export { trainingRoutes } from './routes/training.ts';
export { trendRoutes } from './routes/trends.ts';
