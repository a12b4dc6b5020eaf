import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function ResetPassword() {
  return <NotInThisVersion title="RESET PASSWORD" />;
}
