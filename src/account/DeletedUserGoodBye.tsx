/*
 * Renders `NotInThisVersion` with the same title as `DeleteUser`, "DELETE ACCOUNT".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function DeletedUserGoodBye() {
  return <NotInThisVersion title="DELETE ACCOUNT" />;
}
