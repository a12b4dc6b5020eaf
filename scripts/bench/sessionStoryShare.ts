/*
 * Prepares yesterday's session, then times “Share” on the story's pages that show the button.
 */
import { prepareSession, shareAll } from './tools/openStory.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: "From “Share” to the sheet in a session's story",
  unit: 'ms',
  aim: 2000,
  prepare: prepareSession,
  measure: shareAll,
});
