/*
 * Offers a single switch for the notifications as the second of three steps. The settings come
 * from a query, and `useSettingSwitches` joins them to the call that changes them for the row, the
 * tracking and the push registration. Opening the screen marks the onboarding as started, and both
 * buttons leave through the same wrapper, which reports the state of the switches before it moves.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { Bell } from '@/common/kit/art/Bell';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { StepScreen } from '@/common/kit/screens/StepScreen';
import { useAppDispatch } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useIsCoach } from '@/core/user/useIsCoach';
import { useUserId } from '@/core/user/useUserId';
import { setOnboardingNotificationSettings, useNotificationSettingsQuery } from '@/notifications/api';
import { PushNotificationRegistration } from '@/notifications/PushNotificationRegistration';
import {
  NotificationSettingsHeader,
  NotificationSettingsRow,
} from '@/notifications/settings/NotificationSettingsRow';
import { useSettingSwitches } from '@/notifications/settings/useSettingSwitches';
import { expectAnotherTap } from '@/platform/touch/strayTaps';
import type { OnboardingNavigation } from './AccountPersonalization';
import { FractionCompleteBar } from './FractionCompleteBar';
import { updateTrackAthleteOnboardingToNow } from './progress';

/**
 * Opening this step counts as having begun the onboarding: the next start of the app leads to the training, not back here.
 */
export function OnboardingNotificationConfiguration() {
  const navigation = useNavigation<OnboardingNavigation>();
  const dispatch = useAppDispatch();
  const isCoach = useIsCoach();
  const userId = useUserId();
  // Undefined until the query has an answer; the code below has to cope with that.
  const { data: settings } = useNotificationSettingsQuery();
  const switches = useSettingSwitches(settings, setOnboardingNotificationSettings);
  // Runs once each time the screen is mounted, as `dispatch` stays the same. The thunk from
  // `./progress` sets today's date in the store and puts the call into the outbox, so the step
  // need not wait for the server.
  useEffect(() => {
    dispatch(updateTrackAthleteOnboardingToNow('mobile_app_onboarding_flow_started_at'));
  }, [dispatch]);

  // Returns the handler and does nothing yet: it is called while rendering, and the event and the
  // move wait for the tap. The handler belongs to the latest render, so it reports the switches as
  // they stand on the screen.
  const leave = (move: () => void) => () => {
    EventTrackingService.track(SEGMENT_EVENTS.OnboardingNotificationScreenExited.key, {
      userId,
      pushEnabled: switches.isAllOn('push'),
      emailEnabled: switches.isAllOn('email'),
    });
    // The photo step uses the same layout, so a quick second tap could hit one of its buttons;
    // this has to come before the move.
    expectAnotherTap();
    move();
  };

  // The one row stands for all the settings: it takes its state from `isSomeOn` and changes them
  // through `turnAll`. The push registration asks for more and is mounted only when the settings
  // are loaded and `isAllOn('push')` holds. So the row can be on while the registration is absent,
  // for example when only emails are turned on.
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
      <NotificationSettingsRow
        title="Turn on notifications"
        isOn={switches.isSomeOn}
        turn={switches.turnAll}
      />
      {settings && switches.isAllOn('push') && <PushNotificationRegistration />}
    </StepScreen>
  );
}
