/*
 * Drives the gallery with fingers, mouse and keyboard and checks what the components of the kit
 * show and report. Each test opens the gallery afresh and mostly looks for its part by the title
 * of a section; several sections print the last answer or a count, which the tests read back. The
 * tests at the end sweep over the whole page instead, for contrast, font size, size of controls
 * and width. Swipes and the slowed processor go through a DevTools session, which only Chromium
 * offers.
 */
import { expect, type Locator, type Page, test } from '@playwright/test';
import { button, expectAccessible } from './fixtures.ts';
import { openGallery } from './openGallery.ts';

/**
 * A section uses its title as test id, so this must be the exact title in the gallery.
 */
const section = (page: Page, title: string) => page.getByTestId(title);

/**
 * Gives the middle in coordinates of the viewport, so it scrolls first, and the point is stale
 * once the page scrolls again. An element that is not visible has no box.
 */
async function centre(locator: Locator) {
  await locator.scrollIntoViewIfNeeded();
  const box = await locator.boundingBox();
  if (!box) throw new Error('Nothing to touch');
  return { x: Math.round(box.x + box.width / 2), y: Math.round(box.y + box.height / 2) };
}

/** A finger that moves sideways, rests a moment and leaves. */
async function swipe(page: Page, { x, y }: { x: number; y: number }, distance: number) {
  // Playwright's own touchscreen can only tap, so a swipe is sent as single touch events.
  const device = await page.context().newCDPSession(page);
  // The protocol wants an empty list of points when the finger leaves.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', moved = 0) =>
    device.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: x + moved, y }],
    });
  await touch('touchStart');
  // Ten steps, one about each frame: a distance of -250 moves the finger 25 pixels to the left
  // each time.
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', (step * distance) / 10);
    await page.waitForTimeout(16);
  }
  // After the rest the finger leaves without speed, so the distance alone decides whether the page
  // turns.
  await page.waitForTimeout(150);
  await touch('touchEnd');
}

// `as const` keeps 'reduce' and 'no-preference' as the literal types that emulateMedia accepts.
for (const [browser, reducedMotion, hasScrollEnd] of [
  ['a new browser', 'no-preference', true],
  ['a new browser, without motion', 'reduce', true],
  ['one that does not tell when a scroll ends', 'no-preference', false],
] as const) {
  test(`the pager turns page by page, whatever moves it, and reports each page, in ${browser}`, async ({
    page,
  }) => {
    await page.emulateMedia({ reducedMotion });
    // Has to come before the gallery opens, since an init script runs ahead of the page's own
    // scripts. A check for `onscrollend` in the window then fails.
    if (!hasScrollEnd) await page.addInitScript(() => Reflect.deleteProperty(window, 'onscrollend'));
    await openGallery(page);
    const pager = section(page, 'Pager');
    const says = (text: string) => expect(pager.getByText(text)).toBeVisible();
    // The first page is reported too, before anybody touches the pager.
    await says('From 0 to 1, 1 changes');
    const { x, y } = await centre(pager.getByText('Block A'));

    await swipe(page, { x, y }, -250);
    await says('From 1 to 2, 2 changes');
    // Too short to turn the page: it falls back to where it was, and that is reported as well,
    // from 2 to 2.
    await swipe(page, { x, y }, 30);
    await says('From 2 to 2, 3 changes');

    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x + 120, y, { steps: 5 });
    await page.mouse.up();
    await says('From 2 to 1, 4 changes');

    // The last button of the bar is focused so that one Tab leads from there into the pages, where
    // the arrow key turns them.
    await button(pager, 'Page 4').focus();
    await page.keyboard.press('Tab');
    await page.keyboard.press('ArrowRight');
    await says('From 1 to 2, 5 changes');

    await button(pager, 'Page 4').click();
    await says('From 2 to 3, 6 changes');
    await expect(pager.getByText('Finish')).toBeInViewport({ ratio: 1 });

    // Pulled to exactly where a page rests, and let go after a moment: nothing moves any more.
    const box = await pager.getByRole('group').boundingBox();
    if (!box) throw new Error('No pages');
    // Starts 5 pixels inside the left edge and pulls by exactly one page width, from page 3 to
    // where page 2 rests.
    await page.mouse.move(box.x + 5, y);
    await page.mouse.down();
    await page.mouse.move(box.x + 5 + box.width, y, { steps: 5 });
    await expect(pager.getByText('Block B')).toBeInViewport({ ratio: 1 });
    // Two frames later the browser has reported the last movement.
    await page.evaluate(
      () => new Promise((seen) => requestAnimationFrame(() => requestAnimationFrame(seen))),
    );
    // Letting go causes no more scrolling here, and the page must still be reported.
    await page.mouse.up();
    await says('From 3 to 2, 7 changes');
  });
}

test('whoever reads further up in a long list stays there, whatever comes, goes or grows below', async ({
  page,
}) => {
  await openGallery(page);
  const device = await page.context().newCDPSession(page);
  // A processor four times slower gives late corrections of the position a chance to show.
  await device.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const list = page.getByLabel('Rows', { exact: true });
  await list.scrollIntoViewIfNeeded();
  // All of the measuring runs inside the page, because calls from outside could not hit a certain
  // frame.
  const moved = await list.evaluate(async (node) => {
    const buttons = node.closest('[role=region]')?.querySelectorAll<HTMLElement>('[role=button]') ?? [];
    const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));
    /** Just before a frame is seen, when nothing can move any more. */
    const frame = () =>
      new Promise<void>((done) => {
        // The browser calls resize observers after layout and before painting, and once for each
        // newly observed element, even if its size has not changed.
        const observer = new ResizeObserver(() => done(observer.disconnect()));
        requestAnimationFrame(() => observer.observe(node));
      });
    const { bottom } = node.getBoundingClientRect();
    const bottomOf = (row: Element) => row.getBoundingClientRect().bottom;
    const distances: number[] = [];
    for (let round = 1; round <= 10; round += 1) {
      // The list counts upward from its bottom, so scrollTop is negative. The remainder gives ten
      // different places: round 1 goes 7/20 of the height up, round 2 goes 14/20, round 3 only
      // 2/20. The extra 500 pixels keep clear of the bottom.
      node.scrollTop = (-node.scrollHeight * ((round * 7) % 19)) / 20 - 500;
      let lowest: Element | undefined;
      // Until the view is full: what comes below the lowest row is out of sight.
      while (!lowest?.nextElementSibling?.matches('[data-row]')) {
        await frame();
        lowest = [...node.querySelectorAll('[data-row]')].findLast((row) => bottomOf(row) <= bottom);
      }
      const before = bottomOf(lowest);
      // The pause grows from 15 to 150 ms, so the click falls sometimes before and sometimes after
      // the 100 ms at which rows change their height.
      await wait(15 * round);
      // Odd rounds remove the second row, even rounds add thirty; both happen below the rows in
      // view.
      buttons[round % 2].click();
      // Long enough for the new rows to be drawn and to change their height.
      await wait(300);
      await frame();
      distances.push(bottomOf(lowest) - before);
    }
    return distances;
  });
  // Movements under one pixel are rounding. Comparing with an empty list makes a failure print the
  // distances.
  expect(moved.map(Math.abs).filter((distance) => distance >= 1)).toEqual([]);
});

test('dialogs take the focus, give it back, and close only as they may', async ({ page }) => {
  await openGallery(page);
  const dialogs = section(page, 'Dialogs');
  const answer = (text: string) => expect(dialogs.getByText(`Answer: ${text}`)).toBeVisible();

  await button(dialogs, 'Delete a session').focus();
  await page.keyboard.press('Enter');
  // The focus starts on the harmless answer; "Yes!" takes a Tab first.
  await expect(button(page, 'No thanks')).toBeFocused();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await answer('Yes!');
  await expect(button(dialogs, 'Delete a session')).toBeFocused();

  // No click is needed: this key only opens the dialog again because the focus went back to its
  // button.
  await page.keyboard.press('Enter');
  await expect(button(page, 'No thanks')).toBeFocused();
  await page.keyboard.press('Escape');
  await answer('No thanks');

  await button(dialogs, 'Force an update').tap();
  await expect(button(page, 'Update')).toBeFocused();
  // Neither Escape nor a click beside the dialog may close this one; otherwise the button tapped
  // next would be gone.
  await page.keyboard.press('Escape');
  await page.mouse.click(5, 5);
  await button(page.getByRole('dialog'), 'Update').tap();
  await answer('Update');

  await button(dialogs, 'Ask twice').click();
  await expect(page.getByRole('dialog', { name: 'First question' })).toBeVisible();
  // Closing the first question by a click beside it must let the second one appear.
  await page.mouse.click(5, 5);
  await expect(page.getByRole('dialog', { name: 'Second question' })).toBeVisible();
  await button(page, 'OK').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  // After two dialogs in a row the focus still returns to the button that opened the first.
  await expect(button(dialogs, 'Ask twice')).toBeFocused();
});

test('action sheets report the chosen option, and closing one as its cancel option', async ({ page }) => {
  await openGallery(page);
  const dialogs = section(page, 'Dialogs');
  const answer = (text: string) => expect(dialogs.getByText(`Answer: ${text}`)).toBeVisible();

  await button(dialogs, 'Open a menu').focus();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await answer('Move Session');
  await expect(button(dialogs, 'Open a menu')).toBeFocused();

  await button(dialogs, 'Open a menu').tap();
  await button(page, 'Delete Session').tap();
  await answer('Delete Session');

  // Both ways of closing must give the same answer. The copy at the end of each pass replaces the
  // "2", or the second pass would find the one from the first.
  for (const close of [() => page.keyboard.press('Escape'), () => page.mouse.click(5, 5)]) {
    await button(dialogs, 'Open a plain menu').click();
    await expect(button(page, 'Take Photo')).toBeFocused();
    await close();
    await answer('2');
    await button(dialogs, 'Open a menu').click();
    await button(page, 'Copy Session').click();
    await answer('Copy Session');
  }
});

test('fields show their label, their error and hidden text, and grow with a comment', async ({ page }) => {
  await openGallery(page);
  const fields = section(page, 'Fields');
  const name = fields.getByLabel('First Name');
  await expect(fields.getByTestId('empty-label')).toHaveCount(1);
  // The label lies on the empty field, so a click on it has to reach the field. With the focus
  // there, it gives way to the input.
  await fields.getByTestId('empty-label').click({ position: { x: 1, y: 1 } });
  await expect(name).toBeFocused();
  await expect(fields.getByTestId('empty-label')).toHaveCount(0);
  // Of 120 letters the field keeps 100.
  await name.fill('x'.repeat(120));
  await expect(name).toHaveValue('x'.repeat(100));

  const password = fields.getByLabel('Password', { exact: true });
  await button(fields, 'Show password').tap();
  await expect(password).toHaveJSProperty('type', 'text');
  await button(fields, 'Hide password').tap();
  await expect(password).toHaveJSProperty('type', 'password');

  await expect(fields.getByText('Enter a valid email address')).toBeVisible();
  // The message must belong to the field for a screen reader too, not merely stand near it.
  await expect(fields.getByLabel('Email')).toHaveAccessibleDescription('Enter a valid email address');
  await expect(fields.getByText('Taken')).toBeHidden();

  const comment = fields.getByPlaceholder('Write a comment');
  const height = async () => (await comment.boundingBox())?.height;
  // One line takes 36 pixels, and forty lines stop at 250. Going back and forth shows that the
  // field shrinks again as well as grows.
  const heights = [
    ['one line', 36],
    ['line\n'.repeat(40), 250],
    ['one line again', 36],
    ['line\n'.repeat(40), 250],
  ] as const;
  for (const [text, expected] of heights) {
    await comment.fill(text);
    await expect.poll(height).toBe(expected);
  }
  await button(fields, 'Send').click();
  // Sending must also bring the field back from forty lines to the height of one.
  await expect.poll(height).toBe(36);
});

test('pickers pick, and a cancelled one selects nothing', async ({ page }) => {
  // Set before the gallery opens, so that "today" is already March 5th when the pickers are first
  // drawn. Noon leaves room for a browser in a time zone some hours away.
  await page.clock.setFixedTime(new Date('2024-03-05T12:00:00'));
  await openGallery(page);
  const pickers = section(page, 'Pickers');
  await pickers.getByLabel('Date of Birth').fill('1998-11-21');
  await expect(pickers.getByText('1998-11-21')).toBeVisible();

  const day = pickers.getByLabel('Date', { exact: true });
  await expect(day.locator('option')).toHaveCount(731);
  await expect(day.locator('option:checked')).toHaveText('Today, March 5th');
  await day.selectOption('Friday, March 1st');
  await pickers.getByLabel('Unit').selectOption('Reps');
  await expect(pickers.getByText('Day 2024-03-01, selected none, unit 3')).toBeVisible();

  // Only describes where to look; the dialog need not exist yet.
  const sheet = page.getByRole('dialog', { name: 'Choose a date' });
  await button(pickers, 'Add to calendar').click();
  await sheet.getByLabel('Date', { exact: true }).selectOption('Saturday, March 2nd');
  // Closing the sheet this way keeps the day it was turned to, but selects nothing; only "Select"
  // does that.
  await page.mouse.click(5, 5);
  await expect(sheet).toBeHidden();
  await expect(pickers.getByText('Day 2024-03-02, selected none, unit 3')).toBeVisible();
  await button(pickers, 'Add to calendar').click();
  await button(sheet, 'Select').click();
  await expect(pickers.getByText('Day 2024-03-02, selected 2024-03-02, unit 3')).toBeVisible();
});

test('explanations, refreshing, and being offline', async ({ page, context }) => {
  await openGallery(page);
  await button(page, 'About confidence').tap();
  const explanation = page.getByRole('dialog', { name: 'confidence' });
  await expect(explanation.getByRole('heading', { name: 'Confidence' })).toBeVisible();
  // This one is an alert, so a click beside it must not close it.
  await page.mouse.click(5, 5);
  await expect(explanation).toBeVisible();
  await button(explanation, 'Close').tap();
  await expect(explanation).toBeHidden();

  await button(page, 'More information').tap();
  // Without a title the dialog is named by its text.
  const untitled = page.getByRole('dialog', { name: 'Only sets up to 15 reps count.' });
  await untitled.getByText('Only sets').click({ position: { x: 190, y: 5 } });
  await expect(untitled).toBeVisible();
  await page.keyboard.press('Escape');
  // The focus returns at once: later it would scroll the page back under the next tap.
  const focused = await page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
  expect(focused).toBe('More information');

  const list = section(page, 'Refresh');
  await button(list, 'Refresh').tap();
  // The expectation waits out the half second that a refresh takes.
  await expect(list.getByText('Refreshed 1 times')).toBeVisible();

  const state = section(page, 'Empty state');
  await context.setOffline(true);
  await expect(state.getByText('Offline', { exact: true })).toBeVisible();
  await expect(button(state, 'Look Again')).toBeHidden();
  // Trying again without a connection must leave the offline notice where it is.
  await button(state, 'Retry').click();
  await expect(state.getByText('Offline', { exact: true })).toBeVisible();
  await context.setOffline(false);
  // The button comes back without a reload, and the click waits for it.
  await button(state, 'Look Again').click();
  await expect(state.getByText('Still nothing planned.')).toBeVisible();
});

test('a busy button still works, a disabled one does not', async ({ page }) => {
  await openGallery(page);
  const buttons = section(page, 'Buttons');
  await buttons.getByTestId('primary-button').filter({ hasText: 'Saving' }).click();
  // Forced, because Playwright would otherwise wait for the button to become enabled until the
  // test times out.
  await buttons.getByTestId('primary-button').filter({ hasText: 'Not yet' }).click({ force: true });
  // One press in all: the busy button counted, the disabled one did not.
  await expect(buttons.getByText('Presses: 1')).toBeVisible();
});

for (const theme of ['light', 'dark']) {
  test(`everyone can read and reach the kit in the ${theme} theme`, async ({ page }) => {
    await openGallery(page, { theme });
    // Makes sure that the theme is in force before any contrast is measured in it.
    await expect(page.locator(':root')).toHaveCSS('color-scheme', theme);
    // Each opener is paired with the button that closes its dialog again, so that every one of
    // these dialogs is checked while it is open.
    for (const [opener, closer] of [
      ['Delete a session', 'No thanks'],
      ['Open a menu', 'Cancel'],
      ['About confidence', 'Close'],
      ['Add to calendar', 'Cancel'],
    ]) {
      await button(page, opener).click();
      const dialog = page.getByRole('dialog');
      await expect(dialog).toBeVisible();
      await expectAccessible(page);
      await button(dialog, closer).click();
      await expect(dialog).toBeHidden();
    }
    // Contrast is checked only for what is in view.
    await page.setViewportSize({ width: 320, height: 8000 });
    await expectAccessible(page);
  });
}

test('an iPhone has no text to zoom in on in any field', async ({ page }) => {
  await openGallery(page);
  // Checkboxes are left out, as they have no text. Safari on an iPhone zooms in on a focused field
  // whose font is smaller than 16 pixels.
  const fields = page.locator('input:not([type=checkbox]), textarea, select');
  const sizes = await fields.evaluateAll((all) =>
    all.map((field) => Number.parseFloat(getComputedStyle(field).fontSize)),
  );
  // Without this the test would pass on a page without fields, as the minimum of nothing is
  // Infinity.
  expect(sizes.length).toBeGreaterThan(5);
  expect(Math.min(...sizes)).toBeGreaterThanOrEqual(16);
});

test('every control is at least 44 points in size, also with the smallest screen', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await openGallery(page);
  const controls = page.locator('[role=button], [role=switch], [type=date]');
  const small = await controls.evaluateAll((controls) =>
    controls.flatMap((control) => {
      // A small control has an invisible child that makes it easier to hit.
      const parts = [control, ...control.children].map((part) => part.getBoundingClientRect());
      // The largest of the control and its direct children counts: a 24 pixel icon with a 44 pixel
      // child passes.
      const width = Math.max(...parts.map((part) => part.width));
      const height = Math.max(...parts.map((part) => part.height));
      const name = control.getAttribute('aria-label') ?? control.textContent;
      // Only controls that are too small leave an entry, with name and size, so a failure tells
      // which they are.
      return width < 44 || height < 44 ? [`${name}: ${width} × ${height}`] : [];
    }),
  );
  expect(small).toEqual([]);
});

test('nothing is wider than the screen with text twice as large', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await openGallery(page, { textSize: 200 });
  // Shows that the larger text is in force, 2 × 14.4 pixels, before any width is measured.
  await expect(page.getByText('Five sets of three')).toHaveCSS('font-size', '28.8px');
  // React Native for the web marks its text elements with dir=auto. A text fails if it is wider
  // than its own box, with one pixel for rounding, or reaches beyond the screen's 320. Paged
  // content is skipped, since its neighbouring pages lie off the screen on purpose.
  const cut = await page.getByRole('main').evaluate((main) =>
    [...main.querySelectorAll<HTMLElement>('[dir=auto]')]
      .filter((text) => !text.closest('[data-paged]'))
      .filter((text) => text.scrollWidth > text.clientWidth + 1 || text.getBoundingClientRect().right > 320)
      .map((text) => text.textContent),
  );
  expect(cut).toEqual([]);
});
