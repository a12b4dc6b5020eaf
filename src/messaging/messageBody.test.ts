/*
 * Checks that `readBody` gets back what `writeBody` was given, and that neither typed markers nor
 * broken attachments are taken for real ones.
 */
import { readBody, writeBody } from './messageBody';

const gif = 'https://gifs.example.com/a.gif';
const session = {
  type: 0 as const,
  sessionId: 7,
  programWorkoutId: 8,
  athleteId: 9,
  teamId: 10,
  date: '2026-03-11',
};

test.each([
  ['Nice work', {}],
  ['', { gif }],
  ['Like this', { gif }],
  ['', { session }],
  ['How was it?', { session }],
])('"%s" arrives with what goes with it', (text, attached) => {
  expect(readBody(writeBody(text, attached))).toEqual({ text, ...attached });
});

test.each([`GIF: ${gif}`, 'My GIF: not found', `META: ${JSON.stringify(session)}`, 'META: GIF: '])(
  'what is typed is text: "%s"',
  (typed) => {
    const { text, ...attached } = readBody(writeBody(typed));
    // `writeBody` puts a non-breaking blank behind a typed marker. It is turned back here, as the
    // comparison is about what people see.
    expect([text.replaceAll('\u00a0', ' '), attached]).toEqual([typed, {}]);
  },
);

test.each([
  'META: {',
  'META: null',
  `META: ${JSON.stringify({ ...session, teamId: '../../users' })}`,
  `META: ${JSON.stringify({ ...session, date: '2026-03-11/..' })}`,
  'GIF: a word',
])('what another client has sent and makes no sense is shown as it is: "%s"', (content) => {
  // Goes straight to `readBody`, because `writeBody` would have defused the markers.
  expect(readBody(content)).toEqual({ text: content });
});
