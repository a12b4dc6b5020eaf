/*
 * Renders the shared `NotInThisVersion` screen under the title "DELETE ACCOUNT".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function DeleteUser() {
  return <NotInThisVersion title="DELETE ACCOUNT" />;
}
