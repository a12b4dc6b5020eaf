import { explain } from '@/core/feedback';
import { EmptyState } from './EmptyState';

type LoadFailedProps = {
  /** What did not come, as a heading: "Programs". */
  what: string;
  error: Parameters<typeof explain>[0];
  retry: () => void;
};

/** In place of what a screen could not load: why, and another try. */
export function LoadFailed({ what, error, retry }: LoadFailedProps) {
  return (
    <EmptyState
      icon="cloud-off-outline"
      headerText={`${what} Did Not Load`}
      subText={explain(error)}
      buttonText="Try Again"
      onPress={retry}
    />
  );
}
