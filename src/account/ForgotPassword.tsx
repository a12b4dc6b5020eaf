/*
 * Renders the shared `NotInThisVersion` screen under the title "FORGOT PASSWORD".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function ForgotPassword() {
  return <NotInThisVersion title="FORGOT PASSWORD" />;
}
