import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'Opening the app with ten years of sessions',
  unit: 'ms',
  aim: 2500,
  account: 'alex',
  async prepare(phone) {
    await phone.storeTraining({ weeks: 520 });
    const open = () => phone.timeToOpen(`${phone.server.url}/app/`, 'Start Session');
    // The browser keeps the compiled scripts of a page that it has seen twice.
    for (let time = 0; time < 3; time += 1) await open();
    return open;
  },
  measure: (open) => open(),
});
