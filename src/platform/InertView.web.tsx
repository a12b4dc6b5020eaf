/*
 * Sets the browser's `inert` property through a ref function, which React runs again when it
 * changes.
 */
import { View } from 'react-native';
import type { InertViewProps } from './InertView';

export function InertView({ isInert, ...props }: InertViewProps) {
  const setInert = (view: View | null) => {
    if (view) (view as unknown as HTMLElement).inert = isInert;
  };
  return <View {...props} ref={setInert} />;
}
