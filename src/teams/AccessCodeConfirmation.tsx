import { NotInThisVersion } from '@/common/NotInThisVersion';

export function AccessCodeConfirmation() {
  return <NotInThisVersion title="ACCESS CODE" />;
}
