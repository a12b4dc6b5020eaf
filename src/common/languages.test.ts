/*
 * Checks which language is taken from a device's list of preferences, with English for unsupported
 * ones.
 */
import { findPrioritizedSpanishLanguage, getCurrentLanguage } from './languages';

test.each([['en_US'], ['de-DE'], [undefined]])('a device in %s shows English', (locale) => {
  // Without a locale the list is empty, which must give English too.
  const preferred = locale ? [locale] : [];
  expect(getCurrentLanguage(preferred)).toEqual({ currentLanguage: 'en', dateLocale: 'en' });
});

test('the first Spanish that the person prefers counts', () => {
  // French is passed over; then the order of the list decides.
  expect(findPrioritizedSpanishLanguage(['fr-FR', 'es-ES', 'es-419'])).toBe('es-ES');
  expect(findPrioritizedSpanishLanguage(['en-US'])).toBe('es-419');
});
