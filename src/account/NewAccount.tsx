/*
 * Renders the shared `NotInThisVersion` screen under the title "NEW ACCOUNT".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function NewAccount() {
  return <NotInThisVersion title="NEW ACCOUNT" />;
}
