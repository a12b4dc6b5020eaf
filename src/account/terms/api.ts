/*
 * Reads whether the user has agreed to the terms through a cached query, and posts either an
 * adult's agreement or a minor's request for consent to one endpoint.
 */
import type { TermsReply } from '@/account/api';
import { askAgain } from '@/core/server/ask';
import { serverData } from '@/core/server/serverData';

export const { useTermsQuery } = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    terms: query<TermsReply, void>({ query: () => ({ path: 'v5/userAgreementTerms/hasAgreed' }) }),
  }),
});

/**
 * `isMinor` decides the shape: with true, the parent's address and the date of birth are required.
 */
type Agreement = { isMinor: false } | { isMinor: true; parentGuardianEmail: string; dateOfBirth: string };

export const agreeToTermsOfUseOrRequestConsent = (agreement: Agreement) =>
  askAgain('v5/userAgreementTerms/agree', { method: 'POST', body: agreement });
