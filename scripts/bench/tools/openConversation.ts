import type { Page } from '@playwright/test';
import { slowDown } from './pages.ts';
import type { Phone } from './phone.ts';

const MESSAGES = 5000;
export const FIRST = 'The very first one';
/** The list of conversations has only the beginning of the newest message. */
export const NEWEST = `That was set ${MESSAGES - 1}.`;

/** A season's talk in Varsity's channel: every tenth message has a picture, every twentieth a video, some have answers. */
function fillChannel({ server: { db } }: Phone) {
  if (db.get`SELECT 1 FROM comment WHERE content = ${FIRST}`) return;
  const stream = db.get<{ id: number }>`
    SELECT stream.id FROM stream JOIN team ON team.id = team_id WHERE title = 'Varsity'`;
  const people = db.all<{ id: number }>`SELECT id FROM user WHERE image IS NOT NULL ORDER BY id LIMIT 12`;
  const stream_id = stream?.id ?? 0;
  db.transaction(() => {
    db.run`DELETE FROM comment WHERE stream_id = ${stream_id}`;
    for (let number = 0; number < MESSAGES; number += 1) {
      const message = { stream_id, user_id: people[number % people.length].id, timestamp: number * 3600 };
      const content =
        number === 0
          ? FIRST
          : `${'Heavier than last time. '.repeat(2 + (number % 4))}That was set ${number}.`;
      const imageUrl = number % 20 === 5 ? 'lift.mp4' : number % 10 === 0 ? 'sam.png' : null;
      const parent_id = db.insert('comment', { ...message, content, imageUrl });
      if (number % 15 === 0) db.insert('comment', { ...message, parent_id, content: 'Well done!' });
    }
  });
}

/** Opens the channel from the list of conversations; answers the button that did it. */
export async function openConversation(phone: Phone) {
  fillChannel(phone);
  const page = await phone.openApp();
  await page.getByRole('tab', { name: /Chat/ }).click();
  const row = page.getByRole('button', { name: /^Varsity/ }).first();
  await row.click();
  await page.getByText(NEWEST).first().waitFor();
  return { page, row };
}

/** Scrolls up until there is nothing older. That takes a minute, so it is done at full speed. */
export async function readBack(page: Page) {
  const device = await page.context().newCDPSession(page);
  await device.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await page.evaluate(async (first) => {
    const list = document.querySelector('[aria-label="Messages"]');
    while (list && !list.textContent?.includes(first)) {
      list.scrollTop = -list.scrollHeight;
      await new Promise((resolve) => requestAnimationFrame(resolve));
    }
  }, FIRST);
  await slowDown(page);
}
