/*
 * Prepares a session that is being logged, then times the turn that a press of “Next” sets off.
 */
import { openSession } from './tools/openSession.ts';
import { timeToTurn } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The next page of a session',
  unit: 'ms',
  aim: 300,
  prepare: openSession,
  measure: (page) =>
    timeToTurn(page, 'Session', () => page.getByRole('button', { name: 'Next', exact: true }).click()),
});
