import { NotInThisVersion } from '@/common/NotInThisVersion';

export function DeleteUser() {
  return <NotInThisVersion title="DELETE ACCOUNT" />;
}
