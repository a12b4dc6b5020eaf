/*
 * Puts up the shared NotInThisVersion screen under the title "INVITE ATHLETES".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function InviteAthleteFlow() {
  return <NotInThisVersion title="INVITE ATHLETES" />;
}
