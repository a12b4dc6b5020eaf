/*
 * Renders `NotInThisVersion` with the same title as `ForgotPassword`, "FORGOT PASSWORD".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function ForgotPasswordConfirmation() {
  return <NotInThisVersion title="FORGOT PASSWORD" />;
}
