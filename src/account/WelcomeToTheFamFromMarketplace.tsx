import { NotInThisVersion } from '@/common/NotInThisVersion';

export function WelcomeToTheFamFromMarketplace() {
  return <NotInThisVersion title="WELCOME" />;
}
