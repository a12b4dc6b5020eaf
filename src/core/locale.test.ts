/*
 * Checks how texts are filled with values and what happens when a key is registered twice.
 * Importing the account texts registers USER_DONE_BUTTON, which the second test relies on.
 */
import { KEYS } from '@/core/user/accountTexts';
import { ASSERT_MODE, setMode } from './assert';
import { Locale } from './locale';

const TEXTS = Locale.addKeys({
  SENT: 'Sent to {1}.',
  TWICE: '{1} and {1}',
  PAIR: '{1} or {2}',
});

test.each([
  ['SENT', ['sam'], 'Sent to sam.'],
  ['SENT', [], 'Sent to {1}.'],
  ['TWICE', ['one'], 'one and {1}'],
  // Values are filled in one after the other: the second one also replaces a "{2}" that came with the first.
  ['PAIR', ['{2}', 'b'], 'b or {2}'],
  ['SENT', ['$& costs $1'], 'Sent to $& costs $1.'],
] as const)('%s with %j reads "%s"', (key, values, text) => {
  expect(Locale.translate(TEXTS[key], ...values)).toBe(text);
});

test('a key registered again is reported, and keeps the later text when the app has to go on', () => {
  // The assertion throws before the text is stored, so the table is still unchanged here.
  expect(() => Locale.addKeys({ USER_DONE_BUTTON: 'Ready' })).toThrow('Duplicate key USER_DONE_BUTTON');
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  setMode(ASSERT_MODE.SILENT);
  Locale.addKeys({ USER_DONE_BUTTON: 'Ready' });
  // The mode is shared by the whole module, so it is set back to throwing.
  setMode(ASSERT_MODE.THROW);
  expect(warn).toHaveBeenCalledTimes(1);
  warn.mockRestore();
  expect(Locale.translate(KEYS.USER_DONE_BUTTON)).toBe('Ready');
});
