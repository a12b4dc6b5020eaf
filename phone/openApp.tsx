import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import dayjs from 'dayjs';
import { device } from './device/device';
import { findOffer } from './device/owner';
import { ancestors, findTouched, isInReach, isInSight, isRead, onlyClosesKeyboard } from './device/touch';

type Library = typeof import('@testing-library/react-native/pure');
type Element = ReturnType<Library['screen']['getByText']>;

const ROLES = ['button', 'tab', 'switch', 'link', 'menuitem', 'radio', 'checkbox'] as const;

/** The development server with the demo world, for one test file. */
export async function startServer() {
  const server = spawn(process.execPath, [join(__dirname, 'server.ts')], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const [line] = await once(server.stdout, 'data');
  const { address, password, logged } = JSON.parse(String(line));
  process.env.EXPO_PUBLIC_API = `${address}/`;
  const stop = async () => {
    device.putAway();
    server.kill();
    await once(server, 'exit');
  };
  return {
    /** From the first screen to the home tabs, as one of the demo accounts. */
    async signIn(app: App, account = 'sam') {
      await app.press('Log In');
      await app.type('Email', `${account}@example.com`);
      await app.type('Password', password);
      await app.press('Log in');
    },
    /** A session that Sam has logged on an earlier day. */
    logged: logged as { id: number; date: string },
    stop,
  };
}

let unmount = async () => {};
let timesEnded = 0;

/** The phone ends the app at once, as it does when it needs the room. */
export async function endApp() {
  timesEnded += 1;
  await unmount();
  unmount = async () => {};
  device.endApp();
}

/** Starts the app as a phone does after it was ended: from its entry file, with what the device has kept. */
export async function openApp() {
  jest.resetModules();
  device.setAppState('active');
  const {
    AccessibilityInfo,
    AppRegistry,
    DeviceEventEmitter,
  }: typeof import('react-native') = require('react-native');
  const {
    readColumnSize,
  }: typeof import('@/platform/windows/columnSize') = require('@/platform/windows/columnSize');
  const library: Library = require('@testing-library/react-native/pure');
  const register = jest.spyOn(AppRegistry, 'registerComponent');
  require('../index');
  const App = register.mock.lastCall?.[1]() as React.ComponentType;
  const timesEndedBefore = timesEnded;
  await library.render(<App />);
  if (timesEnded > timesEndedBefore) {
    await library.cleanup();
    throw new Error('The test ran out of time before the app was open');
  }
  unmount = library.cleanup;
  // The app goes on by itself between the steps of a test, as it does on a phone.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  const { fireEvent, screen, userEvent, waitFor } = library;
  const user = userEvent.setup();
  const { calls: said } = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mock;

  /** Waits until what is looked for is on the screen, and not behind something else. */
  const find = (look: () => Element[], what: string | RegExp, isThere = isInSight) =>
    waitFor(() => {
      const all = look();
      const found = all.find(isThere);
      if (found) return found;
      const texts = screen.queryAllByText(/./).map((text) => text.props.children);
      const where = all.length > 0 ? 'behind another window or the keyboard' : 'not on the screen';
      throw new Error(`"${what}" is ${where}. There is: ${texts.flat(9).join(' | ')}`);
    });

  /** Where the last touch was, and when. The next one is elsewhere, unless the finger has stayed. */
  let pageY = 0;
  let touchedAt = 0;

  async function touch(look: () => Element[], what: string | RegExp, hasStayed = false) {
    const touched = findTouched(await find(look, what, isInReach));
    if (!touched) return;
    if (!hasStayed) pageY += 100;
    const event = { nativeEvent: { pageX: 0, pageY } };
    // A second tap with the finger in the same place comes half a second after the first.
    if (hasStayed) jest.spyOn(performance, 'now').mockReturnValueOnce(touchedAt + 500);
    // What lies around a control may take the touch from it, the outermost first.
    const isTaken = ancestors(touched)
      .reverse()
      .some(({ props }) => props.onStartShouldSetResponderCapture?.(event));
    if (isTaken) return;
    touchedAt = performance.now();
    if (onlyClosesKeyboard(touched)) await library.act(() => device.keyboard.field?.blur());
    else await user.press(touched);
  }

  return {
    screen,
    /** Waits until something is true outside of the screen. */
    until: waitFor,
    /** Waits for a text, or for a field that holds it. */
    see: (text: string | RegExp) =>
      find(() => [...screen.queryAllByText(text), ...screen.queryAllByDisplayValue(text)], text),
    /** Presses the button, tab or switch of this name, as a screen reader says it. */
    press: (name: string | RegExp) =>
      touch(() => ROLES.flatMap((role) => screen.queryAllByRole(role, { name })), name),
    /** Taps once more in the same place, half a second later: the button of this name has come there. */
    pressAgain: (name: string) => touch(() => screen.queryAllByRole('button', { name }), name, true),
    /** Waits until a screen reader is given these words, once since the last time that the test listened. */
    async hear(words: string | RegExp) {
      await waitFor(() =>
        expect(said.filter(([text]) => text.match(words)).map(([text]) => text)).toHaveLength(1),
      );
      said.length = 0;
    },
    /** The headings or pictures of this name that a screen reader comes upon. */
    read: (role: 'heading' | 'img', name: string | RegExp) =>
      screen.queryAllByRole(role, { name }).filter(isRead),
    /** Changes a slider as a screen reader does, which can't drag. */
    async adjust(name: string, actionName: 'increment' | 'decrement') {
      const slider = await find(() => screen.queryAllByLabelText(name), name);
      await fireEvent(slider, 'accessibilityAction', { nativeEvent: { actionName } });
    },
    /** Puts a finger on these words, whatever takes the touch there. */
    tap: (text: string | RegExp) => touch(() => screen.queryAllByText(text), text),
    /** Swipes a pager to its next page, or with -1 to the one before. */
    async swipe(pager: string, by: 1 | -1) {
      const pages = await find(() => screen.queryAllByLabelText(pager), pager);
      const x = pages.props.contentOffset.x + by * readColumnSize().width;
      await fireEvent(pages, 'momentumScrollEnd', { nativeEvent: { contentOffset: { x, y: 0 } } });
    },
    /** From the calendar's today, whose week begins on Sunday. */
    async openYesterday() {
      if (dayjs().day() === 0) await this.swipe('Weeks', -1);
      await this.press(new RegExp(dayjs().subtract(1, 'day').format('dddd, MMMM D,')));
    },
    /** Goes to another app; the phone may end this one at any moment after that. */
    async leave() {
      await library.act(() => device.setAppState('background'));
      await new Promise((resolve) => setTimeout(resolve, 2000));
      await endApp();
    },
    /** Android's back button, or a swipe from the edge there; an iPhone has a button of this name instead. */
    back(name: string) {
      if (device.isIos) return this.press(name);
      return library.act(() => DeviceEventEmitter.emit('hardwareBackPress'));
    },
    /** Types into the field that has the keyboard, which stays open. */
    async write(text: string) {
      await waitFor(() => expect(device.keyboard.field).toBeDefined());
      await library.act(() => device.keyboard.field?.props.onChangeText?.(text));
    },
    /** Replaces what stands in the field of this name, and leaves it. */
    type: async (name: string, text: string) =>
      user.paste(await find(() => screen.queryAllByLabelText(name), name), text),
    /** Puts a finger on the field of this name, and types key by key. */
    async typeKeys(name: string, keys: string) {
      const field = await find(() => screen.queryAllByLabelText(name), name, isInReach);
      await library.act(() => field.props.nativeField.focus());
      for (const key of keys) await library.act(() => device.keyboard.field?.type(key));
    },
    /** Pulls down the list that these words stand in. */
    async pull(text: string) {
      const list = ancestors(await find(() => screen.queryAllByText(text), text)).find(
        ({ props }) => props.refreshControl,
      );
      await library.act(() => list?.props.refreshControl.props.onRefresh());
    },
    /** Takes what the phone offers for the field of this name. */
    async fillIn(name: string) {
      const field = await find(() => screen.queryAllByLabelText(name), name);
      const offer = findOffer(field.props);
      if (!offer) throw new Error(`The phone has no offer for "${name}"`);
      await user.paste(field, offer);
    },
  };
}

export type App = Awaited<ReturnType<typeof openApp>>;
