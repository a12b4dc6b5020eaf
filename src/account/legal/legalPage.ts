import { urlFormatter } from '@/core/server/client';

/** The address of a legal page: on a site of its own, or on the server that the app talks to. */
export const legalPage = (name: 'terms-of-use' | 'privacy-policy') =>
  `${process.env.EXPO_PUBLIC_LEGAL_SITE ?? urlFormatter('')}${name}.html`;
