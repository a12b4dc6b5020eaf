import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function WelcomeToTheFamFromAccessCode() {
  return <NotInThisVersion title="WELCOME" />;
}
