/*
 * Joins a shared preparation and measurement into a row that aims at two seconds.
 */
import { prepareYear, shareAll } from './tools/openStory.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'From “Share” to the sheet in the year in review',
  unit: 'ms',
  aim: 2000,
  prepare: prepareYear,
  measure: shareAll,
});
