/*
 * Shows `privacy-policy.html`, at the address that `legalPage` builds, as a page within the app.
 */
import { WebPage } from '@/platform/media/WebPage';
import { legalPage } from './legalPage';

export const PrivacyPolicy = () => <WebPage address={legalPage('privacy-policy')} title="Privacy Policy" />;
