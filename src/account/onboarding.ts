import dayjs from 'dayjs';
import type { AppDispatch } from '@/app/store';
import { console } from '@/core/logger';
import { ACTIONS } from '@/core/user/user';
import { updateTrackAthleteOnboarding } from './api';

/** Notes that a step of the onboarding was done today. The server hears of it, the app does not wait. */
export const updateTrackAthleteOnboardingToNow = (key: string) => (dispatch: AppDispatch) => {
  updateTrackAthleteOnboarding(key).catch((error) =>
    console.warn('The onboarding step was not saved', error),
  );
  dispatch({ type: ACTIONS.UPDATE_ATHLETE_ONBOARDING, key, value: dayjs().format('YYYY-MM-DD') });
};
