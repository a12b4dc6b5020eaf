export type ValueKey = 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | '.';

const MOST_DIGITS = 5;

/** The number as text after a key of a custom keypad. A key that makes no number of it changes nothing. */
export function pressCustomKey(text: string, key: ValueKey | 'DEL') {
  if (key === 'DEL') return text.slice(0, -1);
  if (key === '.') return text.includes('.') ? text : `${text || '0'}.`;
  if (text === '' || text === '0') return String(key);
  return text.replace('.', '').length < MOST_DIGITS ? `${text}${key}` : text;
}
