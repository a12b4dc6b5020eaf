import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function Logging() {
  return <NotInThisVersion title="LOGGING" />;
}
