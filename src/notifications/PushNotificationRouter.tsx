import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function PushNotificationRouter() {
  return <NotInThisVersion title="NOTIFICATIONS" />;
}
