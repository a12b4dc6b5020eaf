import { NotInThisVersion } from '@/common/NotInThisVersion';

export function PushNotificationRouter() {
  return <NotInThisVersion title="NOTIFICATIONS" />;
}
