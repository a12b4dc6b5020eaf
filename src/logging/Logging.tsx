import { NotInThisVersion } from '@/common/NotInThisVersion';

export function Logging() {
  return <NotInThisVersion title="LOGGING" />;
}
