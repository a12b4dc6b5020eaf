/*
 * Passes `isInert` on to the browser's own `inert` property.
 */
import { View, type ViewProps } from 'react-native';

type InertViewProps = ViewProps & { isInert: boolean };

export function InertView({ isInert, ...props }: InertViewProps) {
  // Differs when `isInert` does, so React runs it again.
  const setInert = (view: unknown) => {
    if (view) (view as HTMLElement).inert = isInert;
  };
  return <View {...props} ref={setInert} />;
}
