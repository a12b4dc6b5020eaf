import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { Bell } from '@/common/kit/art/Bell';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { StepScreen } from '@/common/kit/screens/StepScreen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useIsCoach } from '@/core/user/useIsCoach';
import { useUserId } from '@/core/user/useUserId';
import { setOnboardingNotificationSettings, useNotificationSettingsQuery } from '@/notifications/api';
import { PushNotificationRegistration } from '@/notifications/PushNotificationContext';
import {
  NotificationSettingsHeader,
  NotificationSettingsRowTemplate,
} from '@/notifications/settings/NotificationSettingsRowTemplate';
import { NotificationSettingToggle } from '@/notifications/settings/NotificationSettingToggle';
import { type Channel, useSettingSwitches } from '@/notifications/settings/useSettingSwitches';
import type { OnboardingNavigation } from './AccountPersonalization';
import { FractionCompleteBar } from './FractionCompleteBar';
import { updateTrackAthleteOnboardingToNow } from './progress';

/** Whoever has come this far has begun: the next start leads to the training. */
export function OnboardingNotificationConfiguration() {
  const navigation = useNavigation<OnboardingNavigation>();
  const dispatch = useAppDispatch();
  const isCoach = useIsCoach();
  const userId = useUserId();
  const { data: settings } = useNotificationSettingsQuery();
  const switches = useSettingSwitches(settings, setOnboardingNotificationSettings);
  useEffect(() => {
    dispatch(updateTrackAthleteOnboardingToNow('mobile_app_onboarding_flow_started_at'));
  }, [dispatch]);

  const leave = (move: () => void) => () => {
    EventTrackingService.track(SEGMENT_EVENTS.OnboardingNotificationScreenExited.key, {
      userId,
      pushEnabled: switches.isAllOn('push'),
      emailEnabled: switches.isAllOn('email'),
    });
    move();
  };
  const toggle = (channel: Channel, name: string) => (
    <NotificationSettingToggle
      aria-label={name}
      checked={switches.isSomeOn(channel)}
      onPress={(enabled) => switches.turnAll(channel, enabled)}
    />
  );

  return (
    <StepScreen
      picture={
        <>
          <FractionCompleteBar step={2} total={3} />
          <Bell size={100} />
        </>
      }
      title={isCoach ? 'Stay Connected' : 'Connection creates Commitment'}
      description={
        isCoach
          ? 'Notifications keep you up-to-date with training and messages.'
          : 'Notifications keep you up-to-date about your training. These can be configured in settings.'
      }
      buttons={
        <>
          <PrimaryButton text="Next" onPress={leave(() => navigation.navigate('ProfileImageUpload'))} />
          <SecondaryButton text="Back" onPress={leave(navigation.goBack)} />
        </>
      }
    >
      <NotificationSettingsHeader />
      <NotificationSettingsRowTemplate
        rowStyles={{ paddingVertical: 24 }}
        firstColumn={
          <Paragraph numberOfLines={1} adjustsFontSizeToFit>
            Turn on notifications
          </Paragraph>
        }
        secondColumn={toggle('push', 'Turn on notifications as push')}
        thirdColumn={toggle('email', 'Turn on notifications as email')}
      />
      {settings && switches.isAllOn('push') && <PushNotificationRegistration />}
    </StepScreen>
  );
}
