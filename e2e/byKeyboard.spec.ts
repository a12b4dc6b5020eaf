/*
 * Takes athletes and a coach through whole journeys, chiefly by keys, and checks where the focus
 * lands and what is announced. Before each test a script goes into the page that collects faults
 * of the focus, and after the test its list has to be empty. The helpers move the focus key by
 * key, press whatever has it, and gather the texts of live regions. The function that listen
 * returns also clears what was gathered, so a test calls listen before its first page load and
 * then asks in the order in which things are said.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { expect, openDay, reconnect, test } from './fixtures.ts';
import { PASSWORD } from './world.ts';

// Whoever does not see the screen has the names and the order of the controls, the keys, and what is said. These journeys
// use nothing else.

const MOST_KEYS = 60;

// Notes a fault when the focus comes to something that has no role, or that is hidden behind something else.
test.beforeEach(({ page }) =>
  page.addInitScript(() => {
    const CONTROLS = 'button, a, input, textarea, select, iframe, [role]:not([role=none])';
    const faults: string[] = [];
    // The list is global so that afterEach can read it. Init scripts run anew in each document, so
    // a page load starts an empty list.
    Object.assign(globalThis, { faults });
    let pressed: Element | null = null;
    const notePress = ({ key }: KeyboardEvent) => {
      if (key === 'Enter') pressed = document.activeElement;
    };
    // Capturing lets this run before the handlers of the controls themselves, so the pressed
    // control is noted before its own handler can move the focus or open a screen.
    addEventListener('keydown', notePress, true);
    addEventListener('focusin', ({ target }) => {
      const stop = target as HTMLElement;
      // The excuse of having been pressed ends as soon as the focus comes to anything.
      pressed = null;
      const name = stop.ariaLabel ?? stop.textContent;
      if (!stop.matches(CONTROLS)) faults.push(`without a role: ${name}`);
      // By the next frame the browser has scrolled to the control.
      requestAnimationFrame(() => {
        // A link may be broken into lines: then the first one is looked at.
        const { x, y, width, height } = stop.getClientRects()[0] ?? stop.getBoundingClientRect();
        // Looks at the middle of the control: with x 20 and width 100 that is 70. Outside the
        // viewport the result is null, so a control that was not scrolled into view counts as
        // hidden too, unless the focus has already left it or it was just pressed.
        const top = document.elementFromPoint(x + width / 2, y + height / 2);
        // The topmost element may be a part of the control or something around it. An alert may
        // cover a control without this being a fault.
        const isSeen = top && (stop.contains(top) || top.contains(stop) || top.closest('[role=alert]'));
        // For a moment after a keypad has closed, an invisible shield still catches taps in its place.
        const isClear =
          top?.matches('div:empty') && getComputedStyle(top).backgroundColor === 'rgba(0, 0, 0, 0)';
        // A control that was pressed right away may lie behind the screen that it has opened.
        const isLeft = stop !== document.activeElement || stop === pressed;
        if (!isSeen && !isClear && !isLeft) faults.push(`behind something else: ${name}`);
      });
    });
  }),
);
test.afterEach(async ({ page }) => {
  // Without the script the value would be undefined, which does not equal an empty list, so the
  // check cannot pass by accident.
  expect(await page.evaluate(() => (globalThis as { faults?: string[] }).faults)).toEqual([]);
});

/** Goes from control to control until the named one has the focus. Too many keys are a fault: nobody would go so far. */
async function goTo(page: Page, role: Parameters<Page['getByRole']>[0], name: string | RegExp, key = 'Tab') {
  const named = page.getByRole(role, { name, exact: true });
  // The control may still be loading: the keys would be past its place before it is there.
  await named.first().waitFor();
  // A locator is looked up afresh at each count, so this one follows the focus as it moves.
  const controls = named.and(page.locator(':focus'));
  // The key is pressed before the first look. A control that already has the focus is therefore
  // not found at once, but only when the keys come round to it again.
  for (let keys = 0; keys < MOST_KEYS; keys += 1) {
    await page.keyboard.press(key);
    if ((await controls.count()) === 1) return;
  }
  throw new Error(`No ${role} "${name}" within ${MOST_KEYS} keys`);
}

/** All that somebody needs who has two keys, or two switches: one goes on, the other presses. */
async function choose(
  page: Page,
  role: Parameters<Page['getByRole']>[0],
  name: string | RegExp,
  key?: string,
) {
  // Without a key, undefined is passed on, and goTo falls back to its default, Tab.
  await goTo(page, role, name, key);
  await press(page, 'Enter');
}

/**
 * The keys go one after another to whatever has the focus at that moment, which may change between
 * two of them.
 */
const press = async (page: Page, ...keys: string[]) => {
  for (const key of keys) await page.keyboard.press(key);
};

/** A new screen gives the focus to its title, so that it is read out. */
const expectTitle = (page: Page, name: string | RegExp) =>
  expect(page.getByRole('heading', { name }).and(page.locator(':focus'))).toHaveCount(1);

/** Writes down what a screen reader would say by itself: whatever comes into a live part of the page. */
async function listen(page: Page) {
  // The list lives in the test and not in the page, so it outlasts page loads, unlike the list of
  // faults.
  const said: string[] = [];
  await page.exposeFunction('noteSaid', (text: string) => said.push(text));
  // Init scripts take effect only in documents loaded later, so listen has to come before goto or
  // signIn.
  await page.addInitScript(() => {
    const { noteSaid } = globalThis as unknown as { noteSaid: (text: string) => void };
    const LIVE = '[role=status], [role=alert], [aria-live=polite]';
    // A text node has no closest method, so the search starts at its parent.
    const isLive = (node: Node) => (node instanceof Element ? node : node.parentElement)?.closest(LIVE);
    new MutationObserver((changes) => {
      for (const { type, target, addedNodes } of changes) {
        // A changed text reports the text node itself as its target, while a change of children
        // reports the nodes that came in. Removed nodes are passed over, since nothing is said for
        // them.
        for (const node of type === 'characterData' ? [target] : addedNodes) {
          // Either the new node stands within a live region, and then its own text counts, or it
          // brings a live region along, and then the text of that region counts.
          const live = isLive(node) ? node : node instanceof Element && node.querySelector(LIVE);
          if (live) noteSaid(live.textContent ?? '');
        }
      }
    }).observe(document, { childList: true, characterData: true, subtree: true });
  });
  /** Expects that the text was said once, and only once, since the last call. */
  return async (text: string | RegExp) => {
    // A string may stand anywhere within what was said, while a pattern can tie itself to the
    // start or the end.
    const isIt = (one: string) => (typeof text === 'string' ? one.includes(text) : text.test(one));
    await expect.poll(() => said.filter(isIt), { message: `"${text}" is said once` }).toHaveLength(1);
    // Drops everything said so far, including texts that nobody asked about. A text that came
    // before another one can no longer be found after that one was checked.
    said.length = 0;
  };
}

/** Presses "Next" until the last page: there it is disabled, and "Back" gets the focus. */
async function turnToEnd(page: Page, hears: Awaited<ReturnType<typeof listen>>) {
  await goTo(page, 'button', 'Next');
  const back = page.getByRole('button', { name: 'Back', exact: true }).and(page.locator(':focus'));
  while ((await back.count()) === 0) {
    await press(page, 'Enter');
    // Waits until the page has turned before the focus is looked at again. It also clears the
    // announcement, or the next page would match the pattern a second time.
    await hears(/, page \d+ of \d+$/);
  }
}

/**
 * Ends with the focus in the password field and leaves the password to the caller, so that a test
 * can try a wrong one first.
 */
async function logIn(page: Page, account: string) {
  await page.goto('/app/');
  await goTo(page, 'button', 'Log In');
  await press(page, 'Enter');
  // Typing goes to whatever has the focus, so the field must have it before the first letter.
  await expect(page.getByRole('textbox', { name: 'Email' })).toBeFocused();
  await page.keyboard.type(`${account}@example.com`);
  await press(page, 'Enter');
  await expect(page.getByRole('textbox', { name: 'Password' })).toBeFocused();
}

test('an athlete logs a set and finishes the session by keyboard, and hears what happens', async ({
  page,
}) => {
  const hears = await listen(page);
  await logIn(page, 'sam');
  await page.keyboard.type('not-this-one');
  await press(page, 'Enter');
  await hears('Email or password is incorrect');
  // Selects the refused password so that the right one replaces it. This needs the focus to have
  // stayed in the field.
  await press(page, 'Control+a');
  await page.keyboard.type(PASSWORD);
  await press(page, 'Enter');

  await expect(page.getByRole('tab', { name: 'Training' })).toBeVisible();
  await goTo(page, 'group', 'Days');
  // The dates of this account run from Sunday to Saturday, so a Saturday has no next date beside
  // it and the step goes back to Friday. On a Wednesday it goes on to Thursday.
  const [key, days] = dayjs().day() === 6 ? ['ArrowLeft', -1] : ['ArrowRight', 1];
  await press(page, key);
  await hears(dayjs().add(days, 'day').format('dddd, MMMM D'));
  await goTo(page, 'tab', /, 3 sessions$/, 'Shift+Tab');
  await press(page, 'Enter');
  await goTo(page, 'button', 'Log block B, Squat and Row');
  await press(page, 'Enter');
  await goTo(page, 'checkbox', 'Set 1');
  await press(page, 'Enter');
  await expect(page.getByRole('checkbox', { name: 'Set 1', checked: true }).first()).toBeFocused();
  await goTo(page, 'button', /^Set 2, Lb: 252/);
  await press(page, 'Enter');
  await expect(page.getByRole('spinbutton', { name: 'Set 2, Lb' })).toBeFocused();
  // The first digit replaces the old 252. Then 265 loses its 5 and gets a 0, which makes the 260
  // expected below.
  await press(page, '2', '6', '5', 'Backspace', '0', 'Enter');
  await expect(page.getByRole('spinbutton')).toHaveCount(0);
  await expect(page.getByRole('button', { name: /^Set 2, Lb: 260.*, done$/ })).toBeFocused();

  await turnToEnd(page, hears);
  await goTo(page, 'button', 'Done Training', 'Shift+Tab');
  await press(page, 'Enter');
  await goTo(page, 'slider', 'Intensity');
  // End goes to the top of the scale first, so the result does not depend on where the slider
  // stood. Three steps down from there give 7.
  await press(page, 'End', 'ArrowLeft', 'ArrowLeft', 'ArrowLeft');
  await expect(page.getByText('7 - Very hard')).toBeVisible();
  await goTo(page, 'button', 'Finish Session');
  await press(page, 'Space');
  await expectTitle(page, 'Lower and Engine');
});

test('a coach plans a session with sets and loads by keyboard, and publishes it', async ({ page }) => {
  const hears = await listen(page);
  await logIn(page, 'coach');
  await page.keyboard.type(PASSWORD);
  await press(page, 'Enter');

  await expect(page.getByRole('tab', { name: 'Training' })).toBeVisible();
  // The feed may hold more stops than MOST_KEYS allows, so the way to the tabs goes over the skip
  // button.
  await choose(page, 'button', 'Skip to the tabs');
  await choose(page, 'tab', 'Training');
  await goTo(page, 'button', 'Switch calendar, Me');
  await press(page, 'Enter');
  await expectTitle(page, 'CALENDARS');
  await expect(page.getByRole('button', { name: 'Kim Larsen' })).toBeVisible();
  await goTo(page, 'button', 'Kim Larsen');
  await press(page, 'Enter');
  await goTo(page, 'button', 'Add to this day', 'Shift+Tab');
  await press(page, 'Enter');
  await goTo(page, 'button', 'Create Session');
  await press(page, 'Enter');
  await goTo(page, 'button', 'Add Exercise');
  await press(page, 'Enter');
  await expectTitle(page, 'EXERCISES');
  await goTo(page, 'textbox', 'Search exercises and circuits');
  await page.keyboard.type('Bench Press');
  // Waits until the search has narrowed the list, so that the keys do not walk through rows that
  // are about to vanish.
  await expect(page.getByRole('checkbox', { name: 'Air Bike' })).toHaveCount(0);
  await goTo(page, 'checkbox', 'Bench Press');
  await press(page, 'Space');
  // Replaces the old search text as a whole and puts the focus back into the field, from where the
  // next goTo sets out.
  await page.getByRole('textbox', { name: 'Search exercises and circuits' }).fill('Pull-Up');
  await goTo(page, 'checkbox', 'Pull-Up');
  await press(page, 'Space');
  // The 2 shows that Bench Press is still chosen although the search has moved on to Pull-Up.
  await goTo(page, 'button', 'Add (2)', 'Shift+Tab');
  await press(page, 'Enter');

  await choose(page, 'button', 'Session menu');
  await choose(page, 'button', 'Reorder Blocks');
  await expectTitle(page, 'Reorder Blocks');
  await choose(page, 'checkbox', /^B/);
  // This text is also the beginning of "New order: B, A", so it has to be heard and cleared before
  // the second block is chosen.
  await hears('New order: B');
  await choose(page, 'checkbox', /^A/, 'Shift+Tab');
  await hears('New order: B, A');
  await choose(page, 'button', 'Reorder', 'Shift+Tab');

  await goTo(page, 'button', 'Edit Bench Press');
  await press(page, 'Enter');
  await goTo(page, 'button', 'Add a set');
  // Pressing twice without a new goTo needs the focus to stay on the button. The two added sets
  // make the 3 in the summary at the end.
  await press(page, 'Enter', 'Enter');
  await goTo(page, 'button', /^Set 1, Reps/, 'Shift+Tab');
  // Escape closes the entry but keeps the 5, and the focus returns to the cell, just as it does
  // after Enter.
  await press(page, 'Enter', '5', 'Escape');
  await expect(page.getByRole('button', { name: 'Set 1, Reps: 5' })).toBeFocused();
  await goTo(page, 'button', /^Set 1, Lb/);
  await press(page, 'Enter', '1', '3', '5', 'Enter');
  await expect(page.getByRole('button', { name: 'Set 1, Lb: 135' })).toBeFocused();
  await goTo(page, 'button', 'Publish');
  await press(page, 'Enter');
  await hears('The session is published');
  // Only Set 1 was given values, yet the summary has three sets alike: the others take over its 5
  // and 135.
  await expect(openDay(page).getByText('3 x 5 @ 135 lb')).toBeVisible();
});

test('whoever answers, times and notes by keyboard stays where they are', async ({ page, signIn }) => {
  await signIn('sam');
  await choose(page, 'tab', /, 3 sessions$/);
  await choose(page, 'button', 'Log block A, Warm-Up');
  await choose(page, 'button', 'Back');
  // No control is looked for first: the key goes to whatever Back has left the focus on, and that
  // has to lead to the questions again.
  await press(page, 'Enter');
  for (const question of ['SLEEP', 'MOOD', 'ENERGY', 'STRESS', 'SORENESS']) {
    // An answer leads to the next question by itself, so from the second one on the new title must
    // have taken the focus.
    if (question !== 'SLEEP') await expectTitle(page, question);
    await choose(page, 'radio', /^4, /);
  }
  await expectTitle(page, 'Coach Instructions');
  await choose(page, 'button', 'Got It');
  await expectTitle(page, 'A. Prep');

  await choose(page, 'button', 'Add circuit note');
  await expect(page.getByRole('textbox', { name: 'Add circuit note' })).toBeFocused();
  await page.keyboard.type('Stiff');
  // Leaving the field is enough to keep the note. The focus then stands on the button that shows
  // it.
  await press(page, 'Tab');
  await expect(page.getByRole('button', { name: /Stiff$/ })).toBeFocused();

  await choose(page, 'button', 'Select Timer');
  await choose(page, 'button', 'Rest Timer');
  await expectTitle(page, 'Rest Timer');
  await choose(page, 'button', '0:30');
  // The rest of the name is left open because it follows a running timer.
  const stop = page.getByRole('button', { name: /^Stop the timer, / });
  await expect(stop).toBeFocused();
  await press(page, 'Enter');
  await expect(page.getByRole('button', { name: 'Stop Timer' })).toBeFocused();
  // The focus goes from one stop button to the next, so two presses of Enter end the timer without
  // any Tab between them.
  await press(page, 'Enter');
  await expectTitle(page, 'Quick Start');
});

test('with two keys an athlete logs a time, says how hard it was, reads all cards and reacts', async ({
  page,
  signIn,
}) => {
  const hears = await listen(page);
  await signIn('sam');
  await choose(page, 'tab', /, 3 sessions$/);
  await choose(page, 'button', 'Log block N, Hold');
  await choose(page, 'button', 'Set 1, Time: 01:15.00');
  await choose(page, 'radio', '15 seconds');
  await choose(page, 'button', '4');
  // Digits move in from the right: 4 makes the seconds 04, and the 5 after it makes them 45.
  await hears('1 minute, 4 seconds');
  await choose(page, 'button', '5');
  await hears('1 minute, 45 seconds');
  await choose(page, 'button', 'Log');
  await expect(page.getByRole('button', { name: 'Set 1, Time: 01:45.00, done' })).toBeFocused();
  // The digits of a whole keyboard go to the part of the time that has the focus.
  await choose(page, 'button', 'Set 2, Time: 01:15.00');
  await goTo(page, 'radio', '15 seconds');
  await press(page, '4', '5', 'Enter');
  await expect(page.getByRole('button', { name: 'Set 2, Time: 01:45.00, done' })).toBeFocused();
  await turnToEnd(page, hears);
  await choose(page, 'button', 'Done Training', 'Shift+Tab');
  await choose(page, 'button', 'More intense');
  // No intensity was chosen before, so the first press gives the lowest step, 1.
  await hears('1, Very, very easy');
  await choose(page, 'button', 'Finish Session');
  await expectTitle(page, 'Lower and Engine');
  await choose(page, 'button', 'Close');

  await choose(page, 'tab', 'Me');
  await choose(page, 'button', 'Next card, Short-Term Trend');
  await hears('Mood, page 2 of 5');

  await choose(page, 'tab', 'Chat');
  await choose(page, 'button', /^Varsity/);
  await choose(page, 'button', /^React to /);
  await choose(page, 'button', 'Cancel');
  // Closing the choice must give the focus back to a button for reacting and not drop it at the
  // top of the page.
  await expect(page.getByRole('button', { name: /^React to / }).and(page.locator(':focus'))).toHaveCount(1);
});

test('from the feed of a coach the tabs are one key away, however much it loads', async ({
  page,
  signIn,
}) => {
  await signIn('coach');
  await choose(page, 'button', 'Skip to the tabs');
  const tabs = page.getByRole('navigation').getByRole('tab');
  // The skip button must move the focus itself and not merely scroll to the tabs.
  await expect(tabs.first()).toBeFocused();
});

test('whoever leaves out a field at sign-up hears which, and is led there, each time', async ({ page }) => {
  const hears = await listen(page);
  await page.goto('/app/');
  await choose(page, 'button', 'Create Account');
  const name = page.getByRole('textbox', { name: 'First and Last Name' });
  await expect(name).toBeFocused();
  // The second attempt yields the same text again. It is heard only if the page puts it in anew,
  // since the observer sees changes and not what merely stays.
  for (const _attempt of ['first', 'second']) {
    await choose(page, 'button', 'Create Account');
    await hears('First and Last Name: Missing required entry');
    await expect(name).toBeFocused();
  }
  await page.keyboard.type('Bo Li');
  await choose(page, 'button', 'Create Account');
  await hears('Email: Missing required entry');
  await expect(page.getByRole('textbox', { name: 'Email' })).toBeFocused();
});

test('whoever searches or writes hears what comes of it', async ({ page, server, signIn }) => {
  const hears = await listen(page);
  await signIn('sam');
  await choose(page, 'tab', 'Chat');
  await goTo(page, 'textbox', 'Search people, teams, and programs');
  await page.keyboard.type('Nobody');
  await hears('No Results Found');
  await choose(page, 'button', 'Clear Search');
  await choose(page, 'button', /^Varsity/);
  await choose(page, 'button', /^Reply to /);
  await expect(page.getByRole('textbox', { name: /^Replying to / })).toBeFocused();
  await choose(page, 'button', 'Back to all messages', 'Shift+Tab');
  // Leaving the replies must put the focus into the field for the whole chat, not leave it on a
  // button that is gone.
  await expect(page.getByRole('textbox', { name: 'Message Varsity' })).toBeFocused();
  await page.context().setOffline(true);
  await hears(/^Offline Mode/);
  await goTo(page, 'textbox', 'Message Varsity');
  await page.keyboard.type('Who has the key?');
  await choose(page, 'button', 'Send');
  await hears('Waits for a connection');
  await expect(page.getByRole('textbox', { name: 'Message Varsity' })).toBeFocused();
  // The license goes while the page is offline and the message still waits. Once the connection is
  // back the server refuses the message, so the failure is announced long after Send was pressed.
  server.db.run`DELETE FROM license WHERE user_id = (SELECT id FROM user WHERE email = 'sam@example.com')`;
  await reconnect(page);
  await hears('Message to Varsity Not Sent');
});
