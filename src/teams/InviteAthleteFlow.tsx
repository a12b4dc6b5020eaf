import { NotInThisVersion } from '@/common/NotInThisVersion';

export function InviteAthleteFlow() {
  return <NotInThisVersion title="INVITE ATHLETES" />;
}
