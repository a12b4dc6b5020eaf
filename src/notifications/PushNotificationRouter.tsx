import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';
import type { ScreenProps } from '@/common/kit/screens/screen';

export function PushNotificationRouter(_: ScreenProps<{ notification: object }>) {
  return <NotInThisVersion title="NOTIFICATIONS" />;
}
