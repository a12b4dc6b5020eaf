/*
 * Puts up the shared NotInThisVersion screen under the title "CREATE TEAM".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function CreateTeam() {
  return <NotInThisVersion title="CREATE TEAM" />;
}
