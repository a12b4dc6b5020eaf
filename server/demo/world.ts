import type { Database } from '../database.ts';
import { addDays, dayIn } from '../rules/dates.ts';
import { addCalendars, type Calendars } from './calendars.ts';
import { addConversations } from './conversations.ts';
import { addLibrary, type Library } from './library.ts';
import { addLatestNotifications, addOldNotifications } from './notifications.ts';
import { addOwnLibraries } from './ownLibraries.ts';
import { addPeople, type People } from './people.ts';
import { addSettings } from './settings.ts';
import { addStrangers } from './strangers.ts';
import { addTeamChat } from './teamChat.ts';
import { addTraining } from './training.ts';
import { addWorkingMaxes } from './workingMaxes.ts';

/** All demo data is made relative to today, by the clock of this machine. */
export type Clock = {
  timeZone: string;
  today: string;
  /** `day(-1)` is yesterday. */
  day: (offset: number) => string;
  /** Epoch seconds of a clock time on a day. */
  moment: (day: string, clock?: string) => number;
};

/** What the parts of the demo data share. Each feature adds its own part, in a file of its own. */
export type World = Clock & { db: Database; people: People; calendars: Calendars; library: Library };

export function createClock(): Clock {
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
  const today = dayIn(timeZone);
  return {
    timeZone,
    today,
    day: (offset) => addDays(today, Math.round(offset)),
    moment: (day, clock = '12:00') => Date.parse(`${day}T${clock}:00`) / 1000,
  };
}

/** Fills a new database. The order counts: ids rise in order of creation. */
export function addDemoWorld(db: Database, passwordHash: string) {
  const clock = createClock();
  const people = addPeople(db, clock, passwordHash);
  const library = addLibrary(db);
  const calendars = addCalendars(db, clock, people);
  const world: World = { ...clock, db, people, calendars, library };
  addSettings(world);
  addWorkingMaxes(world);
  addTraining(world);
  addTeamChat(world);
  addOldNotifications(world);
  addConversations(world);
  addLatestNotifications(world);
  addStrangers(world);
  addOwnLibraries(world);
  return world;
}
