import type { NavigationContainerRefWithCurrent, ParamListBase } from '@react-navigation/native';

// Who taps again, because nothing seemed to happen, would press what has come under the finger since: "Publish" in place
// of the session that was to be opened, or the "Yes!" after "Delete". Nobody has read that yet, so the tap doesn't count.

/** For how long a tap does not count, from the moment at which something has come under the finger. */
export const UNREAD_MS = 1000;
/** The same where people know what comes. Taps that follow each other faster are meant as one. */
export const EXPECTED_MS = 300;
/** A tap so near to the last one is in the same place. */
export const REACH = 24;

export type StrayTapFilterProps = {
  navigation: NavigationContainerRefWithCurrent<ParamListBase>;
  /** The whole app. */
  children: React.ReactNode;
};
