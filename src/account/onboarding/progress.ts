import type { AppDispatch } from '@/app/store';
import { getToday } from '@/common/weeks';
import { post } from '@/core/outbox/post';
import { ACTIONS } from '@/core/user/user';

type Step = 'mobile_app_onboarding_flow_started_at' | 'mobile_profile_update_prompted_at';

/** Notes that a step of the onboarding was done today. Without a signal the server hears of it later. */
export const updateTrackAthleteOnboardingToNow = (key: Step) => (dispatch: AppDispatch) => {
  dispatch({ type: ACTIONS.UPDATE_ATHLETE_ONBOARDING, key, value: getToday() });
  const call = { path: 'v5/trackAthleteOnboarding', method: 'POST', body: { key } } as const;
  dispatch(post('onboarding', 'Onboarding', call, { isChoice: true }));
};
