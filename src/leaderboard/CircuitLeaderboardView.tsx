/*
 * Shows only the NotInThisVersion screen with the leaderboard title.
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function CircuitLeaderboardView() {
  return <NotInThisVersion title="LEADERBOARD" />;
}
