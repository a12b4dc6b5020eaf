import { EmptyState } from '@/common/kit/screens/EmptyState';

/** In place of a search's results; `button` offers a way on. */
export const NoResults = ({ button }: { button?: React.ReactNode }) => (
  <EmptyState
    isAnswer
    icon="magnify"
    headerText="No Results Found"
    subText="Try modifying your search or create something new."
    button={button}
  />
);
