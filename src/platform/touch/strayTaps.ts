import type { NavigationContainerRefWithCurrent, ParamListBase } from '@react-navigation/native';

// Who taps again, because nothing seemed to happen, would press what has come under the finger since: "Publish" in place
// of the session that was to be opened, or the "Yes!" after "Delete". Nobody has read that yet, so the tap doesn't count.

/** For how long a tap does not count, from the moment at which something has come under the finger. */
export const UNREAD_MS = 1000;
/** The same where people know what comes. Taps that follow each other faster are meant as one. */
const EXPECTED_MS = 300;
/** A tap so near to the last one is in the same place. */
export const REACH = 24;

/** The screens and windows in which somebody has tapped, from the first one to that of the last tap. */
const way: unknown[] = [];
let tappedAt = Number.NEGATIVE_INFINITY;
let isExpected = false;

export function noteTap(time: number, place: unknown) {
  if (!way.includes(place)) way.push(place);
  way.length = way.indexOf(place) + 1;
  tappedAt = time;
  isExpected = false;
}

/** For a button that people press several times in a row, though each time another screen comes. */
export function expectAnotherTap() {
  isExpected = true;
}

/** Whether a tap comes too early for what it hits: that is there since `since`, in this screen or window. */
export function isUnread(time: number, since: number, place: unknown) {
  // People know the screen on which they answer one question after the other, and those to which they go back.
  if (!isExpected && !way.includes(place)) return time - since < UNREAD_MS;
  // What comes at once is what the last tap was for. Something that comes later may surprise the finger.
  const isAtOnce = since - tappedAt < EXPECTED_MS;
  return time - (isAtOnce ? tappedAt : since) < EXPECTED_MS;
}

type Navigation = NavigationContainerRefWithCurrent<ParamListBase>;

export const readScreen = (navigation: Navigation) =>
  navigation.isReady() ? navigation.getCurrentRoute()?.key : undefined;

export type StrayTapFilterProps = {
  navigation: Navigation;
  /** The whole app. */
  children: React.ReactNode;
};
