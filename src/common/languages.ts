import dayjs from 'dayjs';
import { preferredLanguages } from '@/platform/device/device';

/** The languages that the app has texts for. */
export const Languages = { EN: 'en' } as const;

/** The languages that the app writes dates in. */
const DateLocales = { EN: 'en' } as const;

export type Language = (typeof Languages)[keyof typeof Languages];

const isSupportedLanguage = (code: string): code is Language =>
  Object.values<string>(Languages).includes(code);

const isSupportedDateLocale = (code: string) => Object.values<string>(DateLocales).includes(code);

export function getCurrentLanguage(preferred = preferredLanguages) {
  const [code = ''] = (preferred[0] ?? '').split(/[-_]/);
  return {
    currentLanguage: isSupportedLanguage(code) ? code : Languages.EN,
    dateLocale: isSupportedDateLocale(code) ? code : DateLocales.EN,
  };
}

/** The Spanish that the person reads, Latin American where the device does not say. For the first texts in it. */
export const findPrioritizedSpanishLanguage = (preferred = preferredLanguages) =>
  preferred.find((tag) => tag === 'es-ES' || tag === 'es-419') ?? 'es-419';

/** Settled for the run: a change of the device's language takes effect at the next start. */
export const { currentLanguage, dateLocale } = getCurrentLanguage();

/** The texts in a language, English where they are not written in it. */
export const load = <Texts>(tables: Record<Language, Texts>, language: string = currentLanguage) =>
  tables[language as Language] ?? tables[Languages.EN];

dayjs.locale(dateLocale);
