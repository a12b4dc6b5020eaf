/*
 * Renders the shared `NotInThisVersion` screen under the title "FEEDBACK".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function Feedback() {
  return <NotInThisVersion title="FEEDBACK" />;
}
