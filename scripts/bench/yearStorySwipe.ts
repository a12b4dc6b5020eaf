/*
 * Joins a shared preparation and measurement into a row that aims at 50 ms a frame.
 */
import { prepareYear, swipeThrough } from './tools/openStory.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The longest frame while swiping through the year in review',
  unit: 'ms',
  aim: 50,
  prepare: prepareYear,
  measure: swipeThrough,
});
