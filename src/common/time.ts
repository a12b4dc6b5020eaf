/** A duration taken apart, with its clock text. */
export type TimeObject = {
  hoursVal: number;
  minutesVal: number;
  secondsVal: number;
  /** Hundredths of a second. */
  fractionVal: number;
  stringVal: string;
};

/** For spans of time only: a calendar day may last 23 or 25 hours. */
export const daysToMilliseconds = (days: number) => days * 86_400_000;

/** Two digits at least: 5 is "05". */
export const formatTime = (value: number | string) => (Number(value) < 10 ? `0${value}` : String(value));

export function timeObjectToString(time: {
  hours: number;
  minutes: number;
  seconds: number;
  fraction: number;
}) {
  const hours = time.hours > 0 ? `${formatTime(time.hours)}:` : '';
  return `${hours}${formatTime(time.minutes)}:${formatTime(time.seconds)}.${formatTime(time.fraction)}`;
}

/** What is no number counts as 0. */
export function secondsToTimeObject(value: number | string | null | undefined): TimeObject {
  // Whole hundredths first, so that 59.996 carries into the next minute.
  const hundredths = Math.max(0, Math.round(Number(value) * 100) || 0);
  const hours = Math.floor(hundredths / 360_000);
  const minutes = Math.floor(hundredths / 6000) % 60;
  const seconds = Math.floor(hundredths / 100) % 60;
  const fraction = hundredths % 100;
  return {
    hoursVal: hours,
    minutesVal: minutes,
    secondsVal: seconds,
    fractionVal: fraction,
    stringVal: timeObjectToString({ hours, minutes, seconds, fraction }),
  };
}

/** Whole seconds are rounded, so that a rest of 60 starts at 1:00; decimals are cut. */
export function formatTimerTime(value: number | string | null | undefined, decimals = 0) {
  const time = Number(value ?? Number.NaN);
  if (value === '' || !Number.isFinite(time)) return '';
  if (time <= 0) return '00.0';
  const scale = 10 ** decimals;
  // 4.35 * 100 is 434.99999999999994.
  const ticks = decimals === 0 ? Math.round(time) : Math.floor(time * scale + 1e-6);
  const seconds = Math.floor(ticks / scale);
  const hours = Math.floor(seconds / 3600);
  const minutes = Math.floor(seconds / 60) % 60;
  const clock = `${hours > 0 ? `${hours}:${formatTime(minutes)}` : minutes}:${formatTime(seconds % 60)}`;
  return decimals === 0 ? clock : `${clock}.${String(ticks % scale).padStart(decimals, '0')}`;
}

/** The local calendar date as YYYY-MM-DD. */
export function formatDate(date: Date | number) {
  const day = new Date(date);
  return `${day.getFullYear()}-${formatTime(day.getMonth() + 1)}-${formatTime(day.getDate())}`;
}
