import { NotInThisVersion } from '@/common/NotInThisVersion';

export function ResetPassword() {
  return <NotInThisVersion title="RESET PASSWORD" />;
}
