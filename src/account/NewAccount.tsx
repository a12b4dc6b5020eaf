import { NotInThisVersion } from '@/common/NotInThisVersion';

export function NewAccount() {
  return <NotInThisVersion title="NEW ACCOUNT" />;
}
