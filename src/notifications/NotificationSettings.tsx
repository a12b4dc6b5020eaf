import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function NotificationSettings() {
  return <NotInThisVersion title="SETTINGS" />;
}
