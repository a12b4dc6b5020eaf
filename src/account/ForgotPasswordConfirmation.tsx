import { NotInThisVersion } from '@/common/NotInThisVersion';

export function ForgotPasswordConfirmation() {
  return <NotInThisVersion title="FORGOT PASSWORD" />;
}
