/*
 * Holds the app's texts in one table per language and looks them up in the current one.
 * Registration runs from addKeys through combineLanguageTables, which turns tables by language
 * into texts by key, to load, which fills the shared lookup table. The returned names map each key
 * to itself, for use with translate.
 */
import { assert } from './assert';

export const LANGUAGES = { DE: 'DE', EN: 'EN', ES: 'ES', FR: 'FR', IT: 'IT', PI: 'PI' } as const;

type Language = keyof typeof LANGUAGES;
type Texts<Key extends string> = Record<Key, string>;
type LanguageTable<Key extends string> = { language: Language; values: Texts<Key> };
type CombinedTable<Key extends string> = Record<Key, Partial<Record<Language, string>>>;

/** Texts by key and language. A module registers its keys once, when it is loaded. */
export const Locale = {
  currentLanguage: 'EN' as Language,
  lookupTable: new Map<Language, Map<string, string>>(),

  setLanguage(language: Language) {
    assert(
      language in LANGUAGES,
      `Attempting to set the language ${language}, however that language does not exist.`,
    );
    Locale.currentLanguage = language;
    return Locale;
  },

  /** The text of a key; "{1}", "{2}", … are replaced by the values, the first of each. */
  translate(key: string, ...values: (string | number)[]) {
    // A key without a text in the current language is shown as the key itself; there is no
    // fallback to English.
    const text = Locale.lookupTable.get(Locale.currentLanguage)?.get(key) ?? key;
    // A string pattern replaces only its first match, and the function keeps "$&" in a value from
    // being read as a replacement pattern.
    return values.reduce<string>(
      (filled, value, i) => filled.replace(`{${i + 1}}`, () => String(value)),
      text,
    );
  },

  /** Registers English texts, with translations if there are any, and names the keys. */
  addKeys<Key extends string>(values: Texts<Key>, ...translations: LanguageTable<Key>[]) {
    return Locale.load(
      Locale.combineLanguageTables(values, { language: LANGUAGES.EN, values }, ...translations),
    );
  },

  combineLanguageTables<Key extends string>(base: Texts<Key>, ...tables: LanguageTable<Key>[]) {
    const combined = {} as CombinedTable<Key>;
    // The English keys decide what is combined; a key found only in a translation is left out.
    for (const key of Object.keys(base) as Key[]) {
      combined[key] = {};
      for (const { language, values } of tables) {
        assert(values[key] !== undefined, `Key ${key} missing a translation in ${language}`);
        combined[key][language] = values[key];
      }
      assert(tables.length > 0, `No key definition found for key ${key}`);
    }
    return combined;
  },

  load<Key extends string>(table: CombinedTable<Key>) {
    const names = {} as { [Name in Key]: Name };
    for (const key of Object.keys(table) as Key[]) {
      // The language at the time of loading counts: after a switch to DE, a module that registers
      // only English texts fails this assertion.
      const { currentLanguage } = Locale;
      assert(
        table[key][currentLanguage],
        `A locale key ${key} was provided without a translation for ${currentLanguage}.`,
      );
      names[key] = key;
      for (const [language, text] of Object.entries(table[key]) as [Language, string][]) {
        assert(language in LANGUAGES, `Language ${language} provided but is not configured to be used.`);
        const texts = Locale.lookupTable.get(language) ?? new Map<string, string>();
        assert(!texts.has(key), `Duplicate key ${key} detected for language ${language}`);
        // Where a failed assertion doesn't throw, the later text overwrites the earlier one.
        Locale.lookupTable.set(language, texts.set(key, text));
      }
    }
    return names;
  },
};
