import type { Page } from '@playwright/test';
import { inFront, longestFrame, sidewaysThumbOf } from './pages.ts';

const press = (page: Page, name: string | RegExp) =>
  inFront(page)
    .and(page.getByRole('button', { name, exact: true }))
    .first()
    .click();

/** What a person opens, and how it is called there to share a page. */
export const STORIES = {
  session: {
    shareText: 'Share',
    /** Yesterday's session, from its summary. */
    async open(page: Page) {
      await page.getByLabel('Days', { exact: true }).press('ArrowLeft');
      await press(page, 'View Summary & Insights');
      await page.getByText(/^\d Personal Records$/).waitFor();
      await press(page, 'Share');
      await page.getByText(/^\d Personal Records!$/).waitFor();
    },
  },
  year: {
    shareText: 'Share this story',
    async open(page: Page) {
      await page.getByRole('tab', { name: 'Me', exact: true }).click();
      await press(page, 'Your Year in Review');
      await page.getByLabel('Story', { exact: true }).waitFor();
    },
  },
};

type Story = (typeof STORIES)[keyof typeof STORIES];

async function pagesOf(page: Page) {
  const place = page.getByRole('img', { name: /^Page 1 of/ });
  return Number((await place.getAttribute('aria-label'))?.split(' ').at(-1));
}

/** The longest frame of each swipe from the first page to the last, with what is drawn ahead after it. */
export async function swipeThrough(page: Page, { open }: Story) {
  await open(page);
  // Ten seconds after it has opened a page the browser tidies up its memory, and stands still for that.
  await page.waitForTimeout(10_000);
  const swipe = await sidewaysThumbOf(page, 450);
  const pages = await pagesOf(page);
  const longest: number[] = [];
  for (let turned = 1; turned < pages; turned += 1) longest.push(await longestFrame(page, () => swipe(-1)));
  await page.getByRole('img', { name: `Page ${pages} of ${pages}` }).waitFor();
  return longest;
}

/** The milliseconds from the tap on "Share" until the system's sheet is asked for, for each page that has the button. */
export async function shareAll(page: Page, { open, shareText }: Story) {
  await open(page);
  const share = page.getByRole('button', { name: shareText, exact: true }).last();
  const times: number[] = [];
  for (let left = await pagesOf(page); left > 0; left -= 1) {
    await page.waitForTimeout(1000);
    if (await share.isVisible()) {
      const time = page.evaluate(
        () =>
          new Promise<number>((done) => {
            addEventListener(
              'click',
              ({ timeStamp }) => {
                const sheet = {
                  canShare: () => true,
                  share: async () => done(performance.now() - timeStamp),
                };
                Object.assign(navigator, sheet);
              },
              { once: true, capture: true },
            );
          }),
      );
      await share.click();
      times.push(await time);
    }
    if (left > 1) await press(page, 'Next page');
  }
  return times;
}
