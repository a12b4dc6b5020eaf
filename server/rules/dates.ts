/** Days are texts "YYYY-MM-DD" without a zone. Moments are epoch seconds. */
export const now = () => clock.read() / 1000;

/** Tests set it. */
export const clock = { read: () => Date.now() };

/** By the zone in small letters: it can be written in countless ways, and each formatter takes much memory. */
const formatters = new Map<string, Intl.DateTimeFormat>();

/** The day at a moment, as a calendar in that zone shows it. */
export function dayIn(timeZone: string, moment = now()) {
  const zone = timeZone.toLowerCase();
  let formatter = formatters.get(zone);
  if (!formatter) {
    // Sweden writes dates as we do.
    formatter = new Intl.DateTimeFormat('sv-SE', { timeZone, dateStyle: 'short' });
    formatters.set(zone, formatter);
  }
  return formatter.format(moment * 1000);
}

const EVENING_SECONDS = 4 * 3600;

/** People are reminded of what is left to do while there is still some time for it. */
export const isEveningIn = (timeZone: string) => dayIn(timeZone, now() + EVENING_SECONDS) !== dayIn(timeZone);

const DAY = 86_400_000;

export const addDays = (day: string, days: number) =>
  new Date(Date.parse(day) + days * DAY).toISOString().slice(0, 10);

/** Whether a text names a day of the calendar, not too far from today: the 30th of February is none. */
export const isDay = (text: string) =>
  /^(19|2[01])\d\d-\d\d-\d\d$/.test(text) && !Number.isNaN(Date.parse(text)) && addDays(text, 0) === text;

export const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / DAY;

/** The first day of the week that holds `day`. */
export function weekStart(day: string, startsOnMonday: boolean) {
  const weekday = new Date(day).getUTCDay();
  return addDays(day, startsOnMonday ? -((weekday + 6) % 7) : -weekday);
}

/** Full years on a day. */
export function ageOn(day: string, dateOfBirth: string) {
  const years = Number(day.slice(0, 4)) - Number(dateOfBirth.slice(0, 4));
  return day.slice(5) < dateOfBirth.slice(5) ? years - 1 : years;
}

export function isTimeZone(name: string) {
  try {
    return Boolean(new Intl.DateTimeFormat('en', { timeZone: name }));
  } catch {
    return false;
  }
}
