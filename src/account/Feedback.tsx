import { NotInThisVersion } from '@/common/NotInThisVersion';

export function Feedback() {
  return <NotInThisVersion title="FEEDBACK" />;
}
