import type { ReactNode } from 'react';
import { useAppSelector } from '@/core/hooks';

type FeatureFlagProps = {
  /** The server's key, a value of `FEATURES`. */
  feature: string;
  children: ReactNode;
  fallback?: (feature: string) => ReactNode;
};

/** Shows its children to those who have the feature. */
export function FeatureFlag({ feature, children, fallback }: FeatureFlagProps) {
  const isOn = useAppSelector((state) => Boolean(state.features[feature]));
  return isOn ? children : fallback?.(feature);
}
