/*
 * Renders the shared `NotInThisVersion` screen under the title "TERMS OF USE".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function TermsOfUse() {
  return <NotInThisVersion title="TERMS OF USE" />;
}
