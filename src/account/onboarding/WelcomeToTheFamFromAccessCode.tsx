/*
 * Looks up the coach by the access code of the route and passes name, picture and code to the
 * greeting.
 */
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useTeamAccessQuery } from '@/teams/api';
import { WelcomeToTheFam } from './WelcomeToTheFam';

export function WelcomeToTheFamFromAccessCode({ route }: ScreenProps<{ accessCode: string }>) {
  const { accessCode } = route.params;
  const { data: coach } = useTeamAccessQuery(accessCode);
  // `||` also skips an empty last name: '' and 'Sam' give 'Sam'. Until the answer arrives the name
  // is empty.
  return (
    <WelcomeToTheFam
      coachName={coach?.coach_name_last || coach?.coach_name_first || ''}
      coachImageProfile={coach?.coach_image_profile}
      accessCode={accessCode}
    />
  );
}
