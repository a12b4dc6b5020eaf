/*
 * Gives a ratio, not a time: a start with the stored year divided by a start without. The starts
 * without must therefore come before the storing.
 */
import { phoneRow, warmUp } from './tools/phone.ts';

const ATHLETES = 50;

export default phoneRow({
  name: 'Opening the app after a year of 50 athletes was looked at, against a start without',
  unit: 'times',
  aim: 1.2,
  account: 'coach',
  async prepare(phone) {
    const open = () => phone.timeToOpen(`${phone.server.url}/app/`, 'See More');
    await warmUp(open);
    const without = [];
    for (let time = 0; time < 5; time += 1) without.push(await open());
    const athletes = Array.from({ length: ATHLETES }, (_, index) => 10_000 + index);
    await phone.storeTraining({ weeks: 52, athletes });
    // Not measured: the first start afterwards still finds the training of all athletes.
    await open();
    // The median of the five. Sorting needs the comparison, as numbers would otherwise be ordered
    // as text.
    return { open, without: without.sort((a, b) => a - b)[2] };
  },
  measure: async ({ open, without }) => (await open()) / without,
});
