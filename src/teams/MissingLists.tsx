import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import type { explain } from '@/core/feedback';

/** What a query hook answers. */
export type LoadedList = {
  data?: unknown;
  error?: Parameters<typeof explain>[0];
  isFetching: boolean;
  refetch: () => unknown;
};

export const areAllThere = (lists: LoadedList[]) => lists.every(({ data }) => data !== undefined);

type MissingListsProps = {
  /** What did not come, as a heading: "Teams". */
  what: string;
  lists: LoadedList[];
};

/** In place of those lists that are not there: that they are on their way, or why they did not come. */
export function MissingLists({ what, lists }: MissingListsProps) {
  const missing = lists.filter((list) => !areAllThere([list]));
  if (missing.length === 0) return null;
  const failed = missing.find(({ error, isFetching }) => error && !isFetching);
  if (!failed?.error) return <LoadingState />;
  const retry = () => {
    for (const { refetch } of missing) refetch();
  };
  return <LoadFailed what={what} error={failed.error} retry={retry} />;
}
