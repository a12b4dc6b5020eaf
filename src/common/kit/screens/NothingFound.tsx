import { EmptyState } from './EmptyState';

/** Shown when a search finds nothing, in lists to which people can't add what they miss. */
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
