/*
 * Renders the shared `NotInThisVersion` screen under the title "FEATURE FLAGS".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function FeaturesAdmin() {
  return <NotInThisVersion title="FEATURE FLAGS" />;
}
