/*
 * Takes no props and shows the NotInThisVersion screen, titled as leaderboard.
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function BlockLeaderboard() {
  return <NotInThisVersion title="LEADERBOARD" />;
}
