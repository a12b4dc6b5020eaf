/*
 * Runs the reducer as a plain function, without a store or a server. Each row of the table gives a
 * name, the state before, the action, and the state expected after it. Together the rows pin how
 * the single flags and `leave_me_alone` follow each other, and that bookkeeping fields are left as
 * they are.
 */
import {
  type PrivacyPreferences,
  privacyPreferences,
  privacyPreferencesLoaded,
  toggleLeaveMeAlone,
  togglePrivacyPreference,
} from './privacyPreferences';

/**
 * Taken from the reducer's second parameter, because its action type is not exported.
 */
type Change = Parameters<typeof privacyPreferences>[1];

// `toEqual` compares by value, so a flag has to come out as the number 0 or 1, not as a boolean.
test.each<[string, PrivacyPreferences, Change, PrivacyPreferences]>([
  [
    'loaded with every flag off',
    {},
    privacyPreferencesLoaded({ a: 0, b: 0, leave_me_alone: false }),
    { a: 0, b: 0, leave_me_alone: true },
  ],
  [
    'loaded with a flag on',
    { old: 1 },
    privacyPreferencesLoaded({ a: 1, leave_me_alone: 0 }),
    { a: 1, leave_me_alone: false },
  ],
  [
    'loaded as left alone, whatever the flags say',
    {},
    privacyPreferencesLoaded({ a: 1, leave_me_alone: true }),
    { a: 1, leave_me_alone: true },
  ],
  [
    'a flag turned on',
    { a: 0, leave_me_alone: true },
    togglePrivacyPreference('a'),
    { a: 1, leave_me_alone: false },
  ],
  [
    'the last flag turned off',
    { a: true, leave_me_alone: false },
    togglePrivacyPreference('a'),
    { a: 0, leave_me_alone: false },
  ],
  [
    'left alone: bookkeeping stays',
    { id: 5, push_enabled: true, a: 1, leave_me_alone: false },
    toggleLeaveMeAlone(),
    { id: 5, push_enabled: true, a: 0, leave_me_alone: true },
  ],
  [
    'no longer left alone, by a record that lacks the switch',
    { a: 0, b: 1 },
    toggleLeaveMeAlone(),
    { a: 1, b: 1 },
  ],
])('%s', (_, before, change, after) => {
  expect(privacyPreferences(before, change)).toEqual(after);
});
