import { NotInThisVersion } from '@/common/NotInThisVersion';

export function AppSettings() {
  return <NotInThisVersion title="APPEARANCE" />;
}
