/*
 * Renders the shared `NotInThisVersion` screen under the title "WELCOME".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function WelcomeToTheFamFromMarketplace() {
  return <NotInThisVersion title="WELCOME" />;
}
