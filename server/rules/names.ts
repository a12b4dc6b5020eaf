import type { UserRow } from '../tables.ts';

/** What a person is called by others. */
export const nameOf = ({ name_first, name_last }: Pick<UserRow, 'name_first' | 'name_last'>) =>
  `${name_first} ${name_last}`.trim();
