/*
 * Renders the shared `NotInThisVersion` screen under the title "FIND A COACH".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function Marketplace() {
  return <NotInThisVersion title="FIND A COACH" />;
}
