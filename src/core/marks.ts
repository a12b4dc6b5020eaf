/** What is being fetched, and by how many calls at once: the first answer does not end the wait for the others. */
export type Marks = { readonly [key: string]: number };

export const noMarks: Marks = {};

export function mark(marks: Marks, keys: (string | number)[]): Marks {
  const next: { [key: string]: number } = { ...marks };
  for (const key of keys) next[key] = (next[key] ?? 0) + 1;
  return next;
}

export function unmark(marks: Marks, keys: (string | number)[]): Marks {
  const next: { [key: string]: number } = { ...marks };
  for (const key of keys) {
    if (next[key] > 1) next[key] -= 1;
    else delete next[key];
  }
  return next;
}

/** One day, "YYYY-MM-DD", of the user's own calendar or, with an id, of an athlete's or a team's. */
export const dayKey = (date: string, calendarId?: number | null) =>
  calendarId ? `${date} ${calendarId}` : date;
