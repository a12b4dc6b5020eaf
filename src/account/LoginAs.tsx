/*
 * Renders the shared `NotInThisVersion` screen under the title "LOGIN AS".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function LoginAs() {
  return <NotInThisVersion title="LOGIN AS" />;
}
