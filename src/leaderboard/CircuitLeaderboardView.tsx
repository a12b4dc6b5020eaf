import { NotInThisVersion } from '@/common/NotInThisVersion';

export function CircuitLeaderboardView() {
  return <NotInThisVersion title="LEADERBOARD" />;
}
