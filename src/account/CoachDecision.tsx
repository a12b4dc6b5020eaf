/*
 * Renders the shared `NotInThisVersion` screen under the title "GETTING STARTED".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function CoachDecision() {
  return <NotInThisVersion title="GETTING STARTED" />;
}
