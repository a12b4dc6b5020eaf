import { NotInThisVersion } from '@/common/NotInThisVersion';

export function ForgotPassword() {
  return <NotInThisVersion title="FORGOT PASSWORD" />;
}
