/*
 * Renders the shared `NotInThisVersion` screen under the title "PRIVACY POLICY".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function PrivacyPolicy() {
  return <NotInThisVersion title="PRIVACY POLICY" />;
}
