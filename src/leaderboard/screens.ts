import { screen } from '@/common/kit/screens/screen';

export const leaderboardScreens = {
  root: {
    RevevovLiftLeaderboard: screen(() => import('./boards/LiftLeaderboardView'), 'LiftLeaderboardView'),
    RevevovCircuitLeaderboard: screen(
      () => import('./boards/CircuitLeaderboardView'),
      'CircuitLeaderboardView',
    ),
  },
  logging: {
    BlockLeaderboard: screen(() => import('./blocks/BlockLeaderboard'), 'BlockLeaderboard', {
      title: 'LEADERBOARD',
    }),
  },
};
