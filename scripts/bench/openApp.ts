/*
 * Times a start of the app until 'Start Session' shows.
 */
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'Opening the app, signed in',
  unit: 'ms',
  aim: 3000,
  measure: ({ server, timeToOpen }) => timeToOpen(`${server.url}/app/`, 'Start Session'),
});
