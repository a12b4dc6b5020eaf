/** @jest-environment ./src/training/journey/environment.ts */
import { getToday, getWeekDays } from '@/common/weeks';
import { entries, find } from '../lookup';
import { MADE } from '../sets';
import { type App, type Device, openApp } from './phone';
import { createRandom } from './random';
import type { Server } from './server';
import { seconds } from './time';

declare const server: Server;

/**
 * Ten characters 1200 times: 12,000, which the server has to refuse as notes.
 */
const TOO_LONG = 'So heavy. '.repeat(1200);

test('what the server will not take stays on the phone, is told once, and goes out when it was changed or the app starts again', async () => {
  const person = server.join(false, getToday());
  const device: Device = new Map();
  let saves = 0;
  // Without an argument it is the same phone again. With a new Map it is one that knows only what
  // the server has.
  async function open(on = device) {
    const app = await openApp(on, createRandom(1), person, false);
    const { fetch } = app.connection;
    // Counts the attempts to save and passes every request on unchanged.
    app.connection.fetch = (address, options) => {
      if (options?.method === 'PUT') saves += 1;
      return fetch(address, options);
    };
    await load(app);
    return app;
  }
  async function load(app: App) {
    app.dispatch(
      app.synchronizeTraining(() => app.dispatch(app.getProgramsInRange(getWeekDays(getToday(), false)))),
    );
    await seconds(10);
  }
  const told = ({ getState }: App) => getState().userFeedback?.message;

  let app = await open();
  const [[id, { blockId }]] = entries(app.getState().training.exerciseLookup);
  const read = ({ getState }: App) => find(getState().training.exerciseLookup, id);
  // The set is fine, but goes along with notes that are refused. It must neither get lost on the
  // phone nor stay there for good.
  const changes = { id, notes: TOO_LONG, param_1_data_1: '7', param_1_made: MADE } as const;
  app.dispatch(app.updateExerciseAndBlock(changes));
  await seconds(10);
  expect(told(app)).toContain('notes');
  app.dispatch(app.updateBlock({ id: blockId, notes: TOO_LONG }));
  await seconds(10);
  // From here a second message or another attempt to save would show.
  app.dispatch({ type: 'clear-user-feedback' });
  saves = 0;
  // The coach adds an exercise to the block.
  server.replan(person.session, (limit) => (limit === 5 ? 4 : 0));
  for (const _refresh of [1, 2]) await load(app);
  // The block was planned with one exercise, so two prove that the coach's change has arrived
  // beside the unsent notes.
  expect(find(app.getState().training.blockLookup, blockId)?.exercises).toHaveLength(2);
  await seconds(600);
  expect([saves, told(app)]).toEqual([0, undefined]);
  expect(read(app)).toMatchObject(changes);

  app.kill();
  // The same device, so the refused changes come from its storage, and the new start tries them
  // once more.
  app = await open();
  expect(told(app)).toContain('notes');
  expect(read(app)).toMatchObject(changes);

  // Only the notes are entered again, yet the set from before has to arrive with them.
  app.dispatch(app.updateExerciseAndBlock({ id, notes: 'So heavy' }));
  app.dispatch(app.updateBlock({ id: blockId, notes: 'Slow' }));
  await seconds(10);
  expect(app.getUnsavedItems(app.getState().training)).toMatchObject({ unsavedItemCount: 0 });
  app.kill();
  // The phone had the text '7'. From the server it comes back as a number.
  expect(read(await open(new Map()))).toMatchObject({
    notes: 'So heavy',
    param_1_data_1: 7,
    param_1_made: MADE,
  });
});
