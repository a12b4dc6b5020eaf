/*
 * Opens the app and takes the longest frame while “Weeks” is paged in both directions.
 */
import { longestFrame, pageBothWays } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The longest frame while paging weeks',
  unit: 'ms',
  aim: 100,
  prepare: ({ openApp }) => openApp(),
  measure: (page) => longestFrame(page, () => pageBothWays(page, 'Weeks')),
});
