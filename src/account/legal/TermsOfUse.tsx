/*
 * Shows `terms-of-use.html`, at the address that `legalPage` builds, as a page within the app.
 */
import { WebPage } from '@/platform/media/WebPage';
import { legalPage } from './legalPage';

export const TermsOfUse = () => <WebPage address={legalPage('terms-of-use')} title="Terms of Use" />;
