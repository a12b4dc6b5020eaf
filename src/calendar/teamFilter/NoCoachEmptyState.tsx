import type { ComponentProps } from 'react';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { VX_MARKETPLACE } from '@/core/links';

/** For users whom nobody coaches yet: the way to those who would. */
export function NoCoachEmptyState(props: ComponentProps<typeof EmptyState>) {
  return <EmptyState buttonText="Shop Training Memberships" link={VX_MARKETPLACE} {...props} />;
}
