import type { Page } from '@playwright/test';
import type { Phone } from './phone.ts';

const ATHLETES = 500;
const SESSIONS_EACH = 3;

/** A coach of 500 athletes, who have done the last sessions of their team. */
export function fillFeed({ server: { db } }: Phone) {
  if (db.get`SELECT 1 FROM user WHERE username = 'runner0'`) return;
  const team = db.get<{ id: number }>`SELECT id FROM team WHERE title = 'Varsity'`;
  const team_id = team?.id ?? 0;
  const sessions = db.all<{ id: number; date: string }>`
    SELECT id, date FROM program_workout WHERE team_id = ${team_id} AND published AND date < date('now', '-1 day')
    ORDER BY date DESC LIMIT ${SESSIONS_EACH}`;
  db.transaction(() => {
    for (let person = 0; person < ATHLETES; person += 1) {
      const username = `runner${person}`;
      const name = { name_first: 'Runner', name_last: String(person) };
      const user_id = db.insert('user', {
        ...name,
        username,
        email: `${username}@example.com`,
        date_created: 0,
      });
      db.insert('license', { user_id, team_id, joined_on: '2024-01-01' });
      for (const { id: program_workout_id, date } of sessions) {
        const timestamp_started = Date.parse(date) / 1000 + 60 * person;
        db.insert('saved_workout', {
          ...{ user_id, program_workout_id, completed: 1, rpe: person % 11, notes: `Number ${person}` },
          ...{ timestamp_started, timestamp_completed: timestamp_started + 3000 },
        });
      }
    }
  });
}

const CARDS = 1000;

/** Scrolls down until so many cards have been read. */
export const readCards = (page: Page, count = CARDS) =>
  page.evaluate(async (wanted) => {
    const read = new Set<string>();
    while (read.size < wanted) {
      const cards = [...document.querySelectorAll('[aria-label$=": show on the calendar"]')];
      for (const card of cards) {
        const date = card.closest('[data-testid="activity-card"]')?.firstElementChild?.textContent;
        read.add(`${date} ${card.getAttribute('aria-label')}`);
      }
      cards.at(-1)?.scrollIntoView();
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
  }, count);
