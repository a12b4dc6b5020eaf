/*
 * Shows the athlete's picture beside the coach's and leads on to the personalization. Two screens
 * share it: one finds the coach by an access code, the other gets name and picture from its
 * caller.
 */
import { useNavigation } from '@react-navigation/native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { COLORS } from '@/common/kit/look/theme';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';
import { AvatarConnect } from '@/teams/joining/AvatarConnect';
import { WelcomePage } from './WelcomePage';

type WelcomeToTheFamProps = {
  /**
   * Follows the word "Coach" in the description; it can be empty while the coach is still being
   * loaded.
   */
  coachName: string;
  coachImageProfile?: string;
  /** The access code with which the person has joined the coach. */
  accessCode?: string;
};

/** Greets an athlete who has just connected with a coach. */
export function WelcomeToTheFam({ coachName, coachImageProfile, accessCode }: WelcomeToTheFamProps) {
  const navigation = useNavigation();
  // `useProfileImageUrl` is a hook though it is called inside the JSX: it must run on every
  // render, so do not put the picture behind a condition. The access code goes along so that the
  // photo steps can show the coach again; without one they show no coach.
  return (
    <WelcomePage
      picture={
        <AvatarConnect
          borderColor={COLORS.ALWAYS_WHITE}
          leftImageUrl={useProfileImageUrl()}
          rightImageUrl={coachImageProfile}
        />
      }
      title={'Welcome to the\nVantorix Family'}
      description={`You’ve created your account and connected with Coach ${coachName}.  Now let’s set up your profile.`}
      button={
        <PrimaryButton
          text="Let’s Go"
          onPress={() => navigation.navigate('AccountPersonalization', { accessCode })}
        />
      }
    />
  );
}
