/*
 * Puts up the shared NotInThisVersion screen under the title "MY TRAINING".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function Subscriptions() {
  return <NotInThisVersion title="MY TRAINING" />;
}
