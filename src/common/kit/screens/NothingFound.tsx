import { EmptyState } from './EmptyState';

/** In place of the results of a search among what is there, where nobody can make anything new. */
export const NothingFound = ({ clearSearch }: { clearSearch: () => void }) => (
  <EmptyState
    isAnswer
    icon="magnify"
    headerText="No Results Found"
    subText="Try modifying your search. If you think this is an error, please submit feedback."
    buttonText="Clear Search"
    onPress={clearSearch}
  />
);
