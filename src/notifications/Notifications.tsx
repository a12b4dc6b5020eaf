import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function Notifications() {
  return <NotInThisVersion title="NOTIFICATIONS" />;
}
