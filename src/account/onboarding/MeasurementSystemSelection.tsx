/*
 * Lets a newcomer choose pounds or kilograms as the first of three steps. The choice lives in
 * local state while the screen is open; "Next" reports it, saves it if it differs from the user's
 * and opens the step for notifications. "Back" reports the exit and drops the choice. Coaches and
 * athletes get different texts but the same two units.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { Scales } from '@/common/kit/art/Scales';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { StepScreen } from '@/common/kit/screens/StepScreen';
import { useAppDispatch } from '@/core/hooks';
import { post } from '@/core/outbox/post';
import { userPath } from '@/core/server/api';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useIsCoach } from '@/core/user/useIsCoach';
import { ACTIONS } from '@/core/user/user';
import { expectAnotherTap } from '@/platform/touch/strayTaps';
import type { OnboardingNavigation } from './AccountPersonalization';
import { CheckButton } from './CheckButton';
import { FractionCompleteBar } from './FractionCompleteBar';

export function MeasurementSystemSelection() {
  const navigation = useNavigation<OnboardingNavigation>();
  const dispatch = useAppDispatch();
  const isCoach = useIsCoach();
  const user = useCurrentUser();
  // A user without a stored unit starts with pounds. The stored value is read on the first render
  // only, so a later change of the user does not overwrite what was tapped.
  const [useMetric, setUseMetric] = useState(user.use_metric ?? false);
  // `units` is left out of the event altogether when it is not passed: "Back" sends no unit, as
  // none was settled.
  const track = (button: string, units?: string) =>
    EventTrackingService.track(SEGMENT_EVENTS.OnboardingUnitsScreenExited.key, {
      userId: user.id,
      ...(units && { units }),
      button,
      buttonText: button,
    });

  // Changes the user in the store first, so the app works with the new unit at once, and then
  // hands the same value to the outbox for the server.
  function save() {
    dispatch({ type: ACTIONS.UPDATED, key: 'use_metric', value: useMetric });
    // `as const` keeps the method as the literal 'PUT'; otherwise its type would widen to any
    // string.
    const call = { path: userPath(user.id), method: 'PUT', body: { use_metric: useMetric } } as const;
    dispatch(post('onboarding', 'Unit', call, { isChoice: true }));
  }

  // The comparison below is with the raw value, not with the default. If `use_metric` is undefined
  // and "lb" stays selected, false differs from undefined, and pounds are saved as a choice.
  function goOn() {
    track('Next', useMetric ? 'kg' : 'lb');
    // The outbox sends the unit: nobody has to wait for the answer.
    if (useMetric !== user.use_metric) save();
    // The next step has a "Next" button in the same slot, where a quick second tap could land, so
    // this call comes before the move.
    expectAnotherTap();
    navigation.navigate('OnboardingNotificationConfiguration');
  }

  function goBack() {
    track('Back');
    navigation.goBack();
  }

  // Both buttons take their state from the one boolean, so exactly one of them is selected.
  return (
    <StepScreen
      picture={
        <>
          <FractionCompleteBar step={1} total={3} />
          <Scales size={100} />
        </>
      }
      title={isCoach ? 'Measure Progress' : 'Measure Your Progress'}
      description={
        isCoach
          ? 'We’ll default to the unit of your choice'
          : 'We’ll default your training prescriptions to the unit of your choice'
      }
      buttons={
        <>
          <PrimaryButton text="Next" onPress={goOn} />
          <SecondaryButton text="Back" onPress={goBack} />
        </>
      }
    >
      <View role="radiogroup" aria-label="Unit of weight" style={{ marginTop: 16 }}>
        <CheckButton text="lb" selected={!useMetric} onPress={() => setUseMetric(false)} />
        <CheckButton text="kg" selected={useMetric} onPress={() => setUseMetric(true)} />
      </View>
    </StepScreen>
  );
}
