import { NotInThisVersion } from '@/common/NotInThisVersion';

export function NotificationSettings() {
  return <NotInThisVersion title="SETTINGS" />;
}
