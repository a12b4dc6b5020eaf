import { NotInThisVersion } from '@/common/NotInThisVersion';

export function CoachDecision() {
  return <NotInThisVersion title="GETTING STARTED" />;
}
