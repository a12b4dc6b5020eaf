/*
 * Shows a notice titled "% CALCULATOR" in place of a calculator.
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function Calculator() {
  return <NotInThisVersion title="% CALCULATOR" />;
}
