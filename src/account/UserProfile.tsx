import { NotInThisVersion } from '@/common/NotInThisVersion';

export function UserProfile() {
  return <NotInThisVersion title="PROFILE" />;
}
