import { NotInThisVersion } from '@/common/NotInThisVersion';

export function LiftLeaderboardView() {
  return <NotInThisVersion title="LEADERBOARD" />;
}
