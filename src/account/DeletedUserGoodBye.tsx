import { NotInThisVersion } from '@/common/NotInThisVersion';

export function DeletedUserGoodBye() {
  return <NotInThisVersion title="DELETE ACCOUNT" />;
}
