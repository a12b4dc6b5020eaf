import { EmptyState } from '@/common/kit/screens/EmptyState';

/** What the notification was about has been deleted, or is no longer for this user. */
export const NotificationRoutingError = () => (
  <EmptyState icon="bell-outline" headerText="Item Not Found" subText="This item is no longer available." />
);
