/*
 * Runs the personalization steps as a stack of screens of their own. The optional access code of
 * the route goes into `JoinedCoachContext`, from which the photo steps read it, so the steps need
 * not pass it on when they navigate.
 */
import type { NavigationProp } from '@react-navigation/native';
import { type ParamsOf, type ScreenProps, ScreenStack } from '@/common/kit/screens/screen';
import { JoinedCoachContext } from './joinedCoach';
import { MeasurementSystemSelection } from './MeasurementSystemSelection';
import { OnboardingNotificationConfiguration } from './OnboardingNotificationConfiguration';
import { ProfileImageSuccess } from './ProfileImageSuccess';
import { ProfileImageUpload } from './ProfileImageUpload';

const options = { headerShown: false };

/**
 * The keys are the names that the steps navigate to: renaming one means changing those calls too.
 */
const steps = {
  MeasurementSystemSelection: { component: MeasurementSystemSelection, options },
  OnboardingNotificationConfiguration: { component: OnboardingNotificationConfiguration, options },
  ProfileImageUpload: { component: ProfileImageUpload, options },
  ProfileImageUploadSuccess: { component: ProfileImageSuccess, options },
};

/**
 * Derived from `steps`, so a new step is known here at once. The steps import it with `import
 * type`, which keeps the circle of imports out of the running code.
 */
export type OnboardingNavigation = NavigationProp<ParamsOf<typeof steps>>;

type AccountPersonalizationProps = ScreenProps<{ accessCode?: string } | undefined>;

/** The last steps before the training: units, notifications, a photo. */
export const AccountPersonalization = ({ route }: AccountPersonalizationProps) => (
  <JoinedCoachContext value={route.params?.accessCode}>
    <ScreenStack screens={steps} />
  </JoinedCoachContext>
);
