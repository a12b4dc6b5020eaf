import { memo } from 'react';
import type { ExerciseListItem } from '@/library/api';
import type { SectionTitle } from './ItemSectionList';

type ItemRowProps = {
  item: ExerciseListItem;
  section?: SectionTitle;
  render: (item: ExerciseListItem, section?: SectionTitle) => React.ReactElement;
};

/** Keeps what was drawn of an item: a list asks for all its rows again whenever it adds a few. */
export const ItemRow = memo(({ item, section, render }: ItemRowProps) => render(item, section));
