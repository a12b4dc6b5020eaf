/*
 * Renders the shared `NotInThisVersion` screen under the title "CONGRATS".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function FinishOnboarding() {
  return <NotInThisVersion title="CONGRATS" />;
}
