import type { ScreenProps } from '@/common/kit/screens/screen';
import { WelcomeToTheFam } from './WelcomeToTheFam';

type WelcomeToTheFamFromMarketplaceProps = ScreenProps<{ coachNameLast: string; coachImageProfile?: string }>;

/** For callers who know the coach from elsewhere. */
export const WelcomeToTheFamFromMarketplace = ({ route }: WelcomeToTheFamFromMarketplaceProps) => (
  <WelcomeToTheFam
    coachName={route.params.coachNameLast}
    coachImageProfile={route.params.coachImageProfile}
  />
);
