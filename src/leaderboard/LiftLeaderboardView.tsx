/*
 * Renders only the shared `NotInThisVersion` screen, under the title LEADERBOARD.
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function LiftLeaderboardView() {
  return <NotInThisVersion title="LEADERBOARD" />;
}
