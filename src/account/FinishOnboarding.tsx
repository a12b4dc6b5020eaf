import { NotInThisVersion } from '@/common/NotInThisVersion';

export function FinishOnboarding() {
  return <NotInThisVersion title="CONGRATS" />;
}
