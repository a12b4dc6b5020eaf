import { NotInThisVersion } from '@/common/NotInThisVersion';

export function LoginAs() {
  return <NotInThisVersion title="LOGIN AS" />;
}
