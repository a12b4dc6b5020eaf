/*
 * Times the deletion of one closed account per measurement. Each takes another athlete from the
 * five added beforehand, as a deleted one can't be deleted again.
 */
import { deleteOverdueAccounts } from '../../server/rules/accounts.ts';
import { addAthletes } from './tools/decade.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The server deletes a closed account with ten years of sessions',
  unit: 'ms',
  aim: 1000,
  account: 'admin',
  prepare({ server: { db } }) {
    return { db, athletes: addAthletes(db, ['ann', 'ben', 'cleo', 'dan', 'eve']) };
  },
  measure({ db, athletes }) {
    // Closing the account stays outside the time.
    db.update('user', athletes.pop() ?? 0, { disabled_at: 1 });
    const start = performance.now();
    deleteOverdueAccounts({ db, files: '' });
    return performance.now() - start;
  },
});
