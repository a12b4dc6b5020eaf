/*
 * Sends a photo, a video and a GIF from one signed-in page to Ada Berg, then opens them on a
 * second phone. The first half cuts the connection during an upload and switches between
 * conversations, to see that the unsent text and photo stay with the person they are meant for.
 * The second phone opens only after all three are sent, and there the video has to play and the
 * photo has to grow.
 */
import { resolve } from 'node:path';
import type { Page } from '@playwright/test';
import { button, expect, expectAccessible, reconnect, test } from './fixtures.ts';

/**
 * Both paths start from this file's folder, so the tests find them from any working directory.
 */
const VIDEO = resolve(import.meta.dirname, '../server/demo/squat.mp4');
const PHOTO = resolve(import.meta.dirname, '../docs/athlete.png');

const messages = (page: Page) => page.getByLabel('Messages', { exact: true });

async function openConversation(page: Page, name: RegExp) {
  await page.getByRole('tab', { name: /Chat/ }).click();
  await button(page, name).first().click();
}

async function attach(page: Page, file: string) {
  await button(page, 'Add a photo or video').click();
  // The wait starts before the click that opens the chooser, because an event that has already
  // fired would be missed.
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Choose From Gallery').click();
  // This returns once the file is chosen, not once it is uploaded: callers wait for what they
  // need.
  await (await chooser).setFiles(file);
}

test('a photo, a video and a GIF go with messages, and the other one looks at them', async ({
  page,
  signIn,
  openPhoneOf,
}) => {
  await signIn('sam');
  await openConversation(page, /^Ada Berg/);
  await expect(page.getByText('Say 👋 to Ada to get the party started.')).toBeVisible();

  await expect(button(page, 'Add a photo or video')).toBeVisible();
  await page.context().setOffline(true);
  await attach(page, PHOTO);
  await expect(page.getByRole('alert')).toContainText('The upload failed. Check your connection');
  await expectAccessible(page);
  // A failed upload blocks sending until it is tried again.
  await expect(button(page, 'Send')).toBeDisabled();
  await page.getByRole('textbox').last().fill('The rack is free.');
  await reconnect(page);
  // Somebody else is answered first: what is not sent yet is for Ada alone, and is still there.
  await button(page, 'Go back').click();
  await button(page, /^Dana Brooks/)
    .first()
    .click();
  await expect(page.getByLabel('Message Dana Brooks')).toHaveValue('');
  await expect(button(page, 'Add a photo or video')).toBeEnabled();
  await button(page, 'Go back').click();
  await button(page, /^Ada Berg/)
    .first()
    .click();
  await button(page, 'Try Again').click();
  // Leaves right after the new attempt, so the upload has to get through while its conversation is
  // closed.
  await button(page, 'Go back').click();
  await button(page, /^Ada Berg/)
    .first()
    .click();
  await expect(page.getByLabel('Message Ada Berg')).toHaveValue('The rack is free.');
  // The click waits until the button is enabled, which gives an upload still under way time to
  // finish.
  await button(page, 'Send').click();

  await attach(page, VIDEO);
  await expect(page.getByText('Videos older than 30 days')).toBeVisible();
  await expect(button(page, 'Send')).toBeEnabled();
  await expectAccessible(page);
  await button(page, 'Send').click();

  await button(page, 'Add a GIF').click();
  await expect(button(page, 'Thumbs up')).toBeVisible();
  await page.getByLabel('Search for gifs').fill('morning');
  // The search has replaced the first list once this one is gone.
  await expect(button(page, 'Thumbs up')).toBeHidden();
  await expectAccessible(page);
  await button(page, 'Coffee first').click();
  await expect(page.getByLabel('Search for gifs')).toBeHidden();
  await button(page, 'Send').click();

  const other = await openPhoneOf('admin');
  await openConversation(other, /^Sam /);
  await expect(button(messages(other), 'Open the GIF')).toBeVisible();
  await button(messages(other), 'Play the video').click();
  const video = messages(other).locator('video');
  // A position above 0 shows that the video really runs and isn't merely on the page.
  await expect
    .poll(() => video.evaluate(({ currentTime }: HTMLVideoElement) => currentTime))
    .toBeGreaterThan(0);
  await button(messages(other), 'Open the Photo').click();
  const photo = other.getByRole('dialog').getByRole('img', { name: 'Photo' });
  const { width = 0 } = (await photo.boundingBox()) ?? {};
  // The double click goes to the element two levels above the picture, and the position counts
  // from that element's corner.
  await photo
    .locator('..')
    .locator('..')
    .dblclick({ position: { x: 100, y: 200 } });
  // Asks repeatedly, as the picture may take a moment to grow: one 300 pixels wide has to pass
  // 600.
  await expect.poll(async () => (await photo.boundingBox())?.width).toBeGreaterThan(2 * width);
  await expectAccessible(other);
  await button(other, 'Close').click();
  await expect(photo).toBeHidden();
});
