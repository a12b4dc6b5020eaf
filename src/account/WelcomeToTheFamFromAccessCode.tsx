/*
 * Renders `NotInThisVersion` under the title "WELCOME"; the route has to bring an `accessCode`,
 * which is not read here.
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';
import type { ScreenProps } from '@/common/kit/screens/screen';

/** `useTeamAccessQuery(accessCode)` tells of the coach. */
export function WelcomeToTheFamFromAccessCode(_props: ScreenProps<{ accessCode: string }>) {
  return <NotInThisVersion title="WELCOME" />;
}
