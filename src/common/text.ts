type Shown = string | number | null | undefined;

/** Lowers nothing: "mcDONALD" becomes "McDONALD". Mail addresses stay as they are. */
export const capitalizeEachWord = (value: Shown) =>
  String(value ?? '').replace(/\S+/g, (word) =>
    word.includes('@') ? word : word.replace(/(^|-)[a-z]/g, (start) => start.toUpperCase()),
  );

export const StringUtility = {
  trim: (value: Shown) => String(value ?? '').trim(),
  capitalizeEachWord,
};

/** The whole part, with commas between the thousands: 1234.9 is "1,234". */
export function formatNumberToLocaleText(value: number | string) {
  // Five sets of 12 with 11.2 kg add up to 671.9999999999999.
  const whole = Math.trunc(Number(Number(value).toFixed(4))) || 0;
  return whole < 1000 ? String(whole) : String(whole).replace(/\B(?=(\d{3})+$)/g, ',');
}

/** Of a block, by its place in the session: "A" for the first. */
export const blockLetter = (index: number) => String.fromCharCode(65 + index);

/** What a control does and to what, for those who do not see where it stands: "Start Session, Pull Day". */
export const actionOn = (subject: string, action: string) => (subject ? `${action}, ${subject}` : action);

/**
 * What a session is called for those who do not see where it stands. One that has no title, or only its day for one, is
 * called by its place on the day.
 */
export const nameOfSession = (title: string | undefined, day: string, place: number) =>
  title && title !== day ? title : `session ${place}`;
