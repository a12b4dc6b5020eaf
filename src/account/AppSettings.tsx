/*
 * Renders the shared `NotInThisVersion` screen under the title "APPEARANCE".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function AppSettings() {
  return <NotInThisVersion title="APPEARANCE" />;
}
