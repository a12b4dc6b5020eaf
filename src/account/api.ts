import { authenticatedFetch } from '@/core/client';

export type FeaturesReply = { features: Record<string, boolean> };

/** Accounts of users under 16 wait for a parent or guardian. */
export type ConsentPromptReply = { shouldPromptForConsent: boolean; isNewUser: boolean };

/** An accepted address, or the refused fields with their messages. */
export type ParentEmailReply = { emailCommunicationKey: string } | Record<string, string>[];

export const getFeaturesForUserId = (userId: number) =>
  authenticatedFetch<FeaturesReply>(`v5/users/${userId}/features`);

export const shouldPromptForParentGuardianConsent = () =>
  authenticatedFetch<ConsentPromptReply>('v5/parentGuardianConsent/shouldPromptForConsent');

export const submitParentEmail = (parentGuardianEmail: string) =>
  authenticatedFetch<ParentEmailReply>('v5/parentGuardianConsent/send', {
    method: 'POST',
    body: JSON.stringify({ parentGuardianEmail }),
  });

export const updateTrackAthleteOnboarding = (key: string) =>
  authenticatedFetch('v5/trackAthleteOnboarding', { method: 'POST', body: JSON.stringify({ key }) });
