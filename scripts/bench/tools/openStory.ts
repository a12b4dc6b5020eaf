import type { Page } from '@playwright/test';
import { openYesterday } from '../../../e2e/fixtures.ts';
import { inFront, longestFrame, sidewaysThumbOf, timeFromPress } from './pages.ts';
import type { Phone } from './phone.ts';

const press = (page: Page, name: string | RegExp) =>
  inFront(page)
    .and(page.getByRole('button', { name, exact: true }))
    .last()
    .click();

const place = (page: Page, name: string | RegExp) => page.getByRole('img', { name });

/** Yesterday's session. */
export async function prepareSession({ openApp }: Phone) {
  const page = await openApp();
  await openYesterday(page);
  await press(page, /^View Summary & Insights/);
  await page
    .getByText(/^\d+ Personal Records?$/)
    .first()
    .waitFor();
  return { page, opener: 'Share', shareText: 'Share' };
}

export async function prepareYear({ openApp }: Phone) {
  const page = await openApp();
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  return { page, opener: 'Your Year in Review', shareText: 'Share this story' };
}

type Story = Awaited<ReturnType<typeof prepareSession>>;

/** Opens the story and answers how many pages it has. */
async function open({ page, opener }: Story) {
  await press(page, opener);
  const label = await place(page, /^Page 1 of/).getAttribute('aria-label');
  // People look at the first page before they go on.
  await page.waitForTimeout(1000);
  return Number(label?.split(' ').at(-1));
}

/** The longest frame of each swipe from the first page to the last, with what is drawn ahead after it. */
export async function swipeThrough(story: Story) {
  const { page } = story;
  const pages = await open(story);
  const swipe = await sidewaysThumbOf(page, 450);
  const longest: number[] = [];
  for (let turned = 1; turned < pages; turned += 1) {
    longest.push(await longestFrame(page, () => swipe(-1)));
    await place(page, `Page ${turned + 1} of ${pages}`).waitFor();
  }
  await press(page, 'Close');
  return longest;
}

/** The milliseconds from the tap on "Share" until the system's sheet is asked for, for each page that has the button. */
export async function shareAll(story: Story) {
  const { page, shareText } = story;
  const pages = await open(story);
  const share = page.getByRole('button', { name: shareText, exact: true }).last();
  const times: number[] = [];
  for (let shown = 1; shown <= pages; shown += 1) {
    await place(page, `Page ${shown} of ${pages}`).waitFor();
    if (await share.isVisible()) {
      await page.evaluate(() => {
        globalThis.isSheetOpen = false;
        const openSheet = async () => {
          globalThis.isSheetOpen = true;
        };
        Object.assign(navigator, { canShare: () => true, share: openSheet });
      });
      times.push(
        await timeFromPress(
          page,
          () => share.click(),
          () => globalThis.isSheetOpen,
          null,
        ),
      );
    }
    if (shown < pages) await press(page, 'Next page');
  }
  await press(page, 'Close');
  return times;
}
