import { NotInThisVersion } from '@/common/NotInThisVersion';

export function Notifications() {
  return <NotInThisVersion title="NOTIFICATIONS" />;
}
