import { ask, askAgain } from '@/core/server/ask';

export type FeaturesReply = { features: Record<string, boolean> };

/** Whether the account has to wait for the consent of a parent or guardian, as those of users under 16 do. */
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
  /** Whether the person has agreed to the present terms of use. */
  hasAgreed: boolean;
  /** A new account without a parent's consent is deleted sooner than an older one. */
  isNewUser: boolean;
};
