import { NotInThisVersion } from '@/common/NotInThisVersion';

export function Subscriptions() {
  return <NotInThisVersion title="MY TRAINING" />;
}
