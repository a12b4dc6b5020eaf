import { NotInThisVersion } from '@/common/NotInThisVersion';

export function WelcomeToTheFamFromAccessCode() {
  return <NotInThisVersion title="WELCOME" />;
}
