/*
 * Prepares yesterday's session, then collects the longest frame of each swipe through its story.
 */
import { prepareSession, swipeThrough } from './tools/openStory.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: "The longest frame while swiping through a session's story",
  unit: 'ms',
  aim: 50,
  prepare: prepareSession,
  measure: swipeThrough,
});
