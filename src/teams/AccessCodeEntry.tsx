import { NotInThisVersion } from '@/common/NotInThisVersion';

export function AccessCodeEntry() {
  return <NotInThisVersion title="ACCESS CODE" />;
}
