/*
 * Renders the shared `NotInThisVersion` screen under the title "PROFILE".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function UserProfile() {
  return <NotInThisVersion title="PROFILE" />;
}
