/*
 * Lists the board screens in two groups, each with a function that imports its module when called,
 * so that listing them loads none of them.
 */
import { screen } from '@/common/kit/screens/screen';

/**
 * The text after each import names an export of that module and has to change with it.
 */
export const leaderboardScreens = {
  root: {
    RevevovLiftLeaderboard: screen(() => import('./boards/LiftLeaderboardView'), 'LiftLeaderboardView', {
      title: 'LEADERBOARD',
    }),
    RevevovCircuitLeaderboard: screen(
      () => import('./boards/CircuitLeaderboardView'),
      'CircuitLeaderboardView',
      { title: 'LEADERBOARD' },
    ),
  },
  logging: {
    BlockLeaderboard: screen(() => import('./blocks/BlockLeaderboard'), 'BlockLeaderboard', {
      title: 'LEADERBOARD',
    }),
  },
};
