import type { ScreenProps } from '@/common/kit/screens/screen';
import { WelcomeToTheFam } from './WelcomeToTheFam';

type WelcomeToTheFamFromMarketplaceProps = ScreenProps<{ coachNameLast: string; coachImageProfile?: string }>;

/** The same greeting without an access code: the caller passes the coach's name and picture. */
export const WelcomeToTheFamFromMarketplace = ({ route }: WelcomeToTheFamFromMarketplaceProps) => (
  <WelcomeToTheFam
    coachName={route.params.coachNameLast}
    coachImageProfile={route.params.coachImageProfile}
  />
);
