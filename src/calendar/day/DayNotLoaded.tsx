import { EmptyState } from '@/common/kit/screens/EmptyState';

/** In place of a day that nothing is known of: it may well hold training. */
export function DayNotLoaded({ onRetry }: { onRetry: () => void }) {
  return (
    <EmptyState
      icon="calendar-alert"
      headerText="This day has not loaded"
      subText="Whatever you logged is safe. Try again in a moment."
      buttonText="Try Again"
      onPress={onRetry}
    />
  );
}
