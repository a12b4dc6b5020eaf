import { ask, askAgain } from '@/core/server/ask';

export type FeaturesReply = { features: Record<string, boolean> };

/** Accounts of users under 16 wait for a parent or guardian. */
export type ConsentPromptReply = { shouldPromptForConsent: boolean; isNewUser: boolean };

export const getFeaturesForUserId = (userId: number) => ask<FeaturesReply>(`v5/users/${userId}/features`);

export const shouldPromptForParentGuardianConsent = () =>
  ask<ConsentPromptReply>('v5/parentGuardianConsent/shouldPromptForConsent');

export const submitParentEmail = (parentGuardianEmail: string) =>
  askAgain('v5/parentGuardianConsent/send', {
    method: 'POST',
    body: { parentGuardianEmail },
  });

export type TermsReply = {
  /** To the terms of use as they are now. */
  hasAgreed: boolean;
  /** New accounts wait for a parent's consent less long. */
  isNewUser: boolean;
};
