/** Phones enlarge a touch area by `hitSlop`. */
export function TouchReach(_props: { reach: number }) {
  return null;
}
