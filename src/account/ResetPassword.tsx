/*
 * Renders `NotInThisVersion` under the title "RESET PASSWORD"; the route's `secret` is accepted
 * but not read.
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';
import type { ScreenProps } from '@/common/kit/screens/screen';

export function ResetPassword(_: ScreenProps<{ secret: string }>) {
  return <NotInThisVersion title="RESET PASSWORD" />;
}
